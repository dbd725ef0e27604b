/*
 * Connects heirlooms with dialogs, server messages and red dots as soon as the module is imported.
 * A message with levels goes to `setHeirlooms`, whose event in turn makes the red dot check again.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { ChuanJiaBaoView } from './chuan-jia-bao-view';
import { canRaiseHeirloom, heirloomTable, setHeirlooms } from './heirlooms';

const HEIRLOOMS_FEATURE_ID = 'so_chuanjiabao';

dialogs.add(DialogName.ChuanJiaBaoView, () => new ChuanJiaBaoView());
messages.add(MsgId.S2C_524, 'heirlooms', setHeirlooms);
// Changes no levels here; it only makes the listeners look again.
messages.add(MsgId.S2C_4, 'heirlooms', () => EventCenter.instance.emit(EventType.CHUANJIABAO_UPDATE));

// `canRaiseHeirloom` depends on heirloom levels, item counts and the player's level, so the check
// has to be repeated when one of them changes.
redDots.add('checkChuanjiabaoRed', {
  ids: [RedPointId.chuanjiabao],
  gate: HEIRLOOMS_FEATURE_ID,
  on: [EventType.CHUANJIABAO_UPDATE, EventType.ITEM_CHANGE],
  attributes: [NET_ATT.net_lv],
  money: true,
  check: () => heirloomTable.all().some(({ id }) => canRaiseHeirloom(id)),
});
// Heirlooms are a page of the Appearance dialog.
featureDots.add('so_waiguan', [RedPointId.chuanjiabao]);
