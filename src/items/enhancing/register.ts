/*
 * Connects enhancing to the shared registries when the module is loaded: dialogs, server answers
 * and red dots. The answers are written to the player data, and the dot checks read levels and
 * tier from there, so neither needs an open screen.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { QiangHuaAllAttrDlg } from './qiang-hua-all-attr-dlg';
import { QiangHuaLianSuoDlg } from './qiang-hua-lian-suo-dlg';
import { RoleEquipGongMingDlg } from './role-equip-gong-ming-dlg';
import { RoleQiangHuaView } from './role-qiang-hua-view';
import { checkStrengthenRed, checkStrengthSuitRed, slotLevels } from './slot-levels';

dialogs.add(DialogName.RoleQiangHuaView, () => new RoleQiangHuaView());
dialogs.add(DialogName.QiangHuaAllAttr, () => new QiangHuaAllAttrDlg());
dialogs.add(DialogName.QiangHuaLianSuoDlg, () => new QiangHuaLianSuoDlg());
dialogs.add(DialogName.RoleEquipGongMingDlg, () => new RoleEquipGongMingDlg());

// Handled here so that the level is stored even if the screen that sent the request is closed.
messages.add(MsgId.S2C_53, 'enhancing', ({ lv, buwei }) => GlobalData.playerData.setEquipStrengthLv(lv, buwei));
// The tier must be stored before the event goes out, because listeners such as the chain popup
// read it from the map again when they redraw.
messages.add(MsgId.S2C_54, 'enhancing', ({ it1, it2 }) => {
  GlobalData.playerData.zbStrengSuitsMap.set(it1, it2);
  EventCenter.instance.emit(EventType.QIANGHUA_SHENGJIE);
});

const { strengthen, strengthenLink } = RedPointId;
const ENHANCEMENT_FEATURE_ID = 'so_qianghua';
// The triggers match what the check reads: slot levels, stones, player level and money. A new
// condition in checkStrengthenRed needs its trigger here, or the dot goes stale.
redDots.add('checkStrengthen', {
  ids: [strengthen],
  gate: ENHANCEMENT_FEATURE_ID,
  on: [MsgId.S2C_53, EventType.ITEM_CHANGE],
  attributes: [NET_ATT.net_lv, NET_ATT.net_bind_money],
  // `some` passes each level with its index, which becomes the place, so the list must be in the
  // order of the places.
  check: () => slotLevels().some(checkStrengthenRed),
});
redDots.add('checkStrengthenLink', {
  ids: [strengthenLink],
  gate: ENHANCEMENT_FEATURE_ID,
  on: [MsgId.S2C_53, MsgId.S2C_54],
  check: checkStrengthSuitRed,
});
featureDots.add('so_juese', [strengthen, strengthenLink]);
