/*
 * Connects the looks to the rest of the game. Importing it is enough, as it exports nothing and
 * does its work while loading: it adds the dialogs, the message handlers, the functions that the
 * HUD and the items ask for, and the red dots. Apart from the dialogs, most of these lead to the
 * one `WaiGuanManager`.
 */
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { hudServices } from '../../hud/services';
import { itemServices } from '../../items/services';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { wornPicture } from './exhibits';
import { GeXingHuaView } from './ge-xing-hua-view';
import { HuanhuaDlg } from './huanhua-dlg';
import { WaiGuanType } from './look-rules';
import { lookKinds } from './look-tables';
import { LookView } from './look-view';
import { MaxLvDlg } from './max-lv-dlg';
import { WaiGuanDlg } from './wai-guan-dlg';
import { WaiGuanManager } from './wai-guan-manager';

const { TouXiang, ChengHao, Skin } = WaiGuanType;
/**
 * Fetches the manager at each use, so that loading this module doesn't create it.
 */
const manager = () => WaiGuanManager.getInstance();

dialogs.add(DialogName.HuanhuaDlg, () => new HuanhuaDlg());
dialogs.add(DialogName.WaiGuanDlg, () => new WaiGuanDlg());
dialogs.add(DialogName.MaxLvDlg, () => new MaxLvDlg());
dialogs.add(DialogName.GeXingHuaView, () => new GeXingHuaView());
// The three pages share one class and differ only in the type passed in.
dialogs.add(DialogName.TouXiangView, () => new LookView(TouXiang));
dialogs.add(DialogName.ChengHaoView, () => new LookView(ChengHao));
dialogs.add(DialogName.SkinView, () => new LookView(Skin));

// This message brings a list with several types at once, while the next one brings the looks of a
// single type.
messages.add(MsgId.S2C_4, 'WaiGuanManager', ({ waiGuans }) => manager().initWaiGuans(waiGuans));
messages.add(MsgId.S2C_524, 'WaiGuanManager', (looks) => manager().waiGuanChange(looks));
// Carries the outfit and title of the character `id`. The skin is updated first, so its event
// precedes that of the title.
messages.add(MsgId.S2C_34, 'WaiGuanManager', ({ id, piFuId, chenghaoId }) => {
  WaiGuanManager.updateUserSkin(id, piFuId);
  WaiGuanManager.updateChenghao(id, chenghaoId);
});

provideServices(hudServices, { wornAvatar: () => wornPicture(TouXiang) });
provideServices(itemServices, {
  wornTitle: () => wornPicture(ChengHao),
  hasLook: (tempId) => manager().hasLookOfItem(tempId),
  // Looks through the rows of all three kinds. `itemid` holds the item and then the number needed,
  // so only its first entry is compared.
  isLook: (tempId) => Object.values(lookKinds).some(({ rows }) => rows().some(({ itemid }) => itemid[0] === tempId)),
});

/**
 * Used for the checks and for the dots of the feature below, so a type added here reaches both.
 */
const redDotChecks = [
  ['checkTouXiang', RedPointId.touxiang, TouXiang],
  ['checkChengHao', RedPointId.chenghao, ChengHao],
  ['checkPiFu', RedPointId.pifu, Skin],
] as const;
for (const [name, dot, type] of redDotChecks)
  redDots.add(name, {
    ids: [dot],
    gate: 'so_waiguan',
    on: [EventType.WAIGUAN_DATA_CHANGE, EventType.ITEM_CHANGE],
    // Depends on the bag as well as the looks, because a dot means that a step or an unlock can be
    // paid; hence both events above.
    check: () => manager().checkWaiguan(type),
  });

featureDots.add(
  'so_waiguan',
  redDotChecks.map(([, dot]) => dot),
);
