/*
 * Importing this module connects the mounts to the rest of the game; it exports nothing. Messages
 * from the server write the stable level and the owned mounts into MountManager, and the red dots
 * and services read them from there. After a reconnect or a purchase the same messages are
 * requested again, so that state is refreshed along the same path.
 */
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { itemServices } from '../../items/services';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { worldServices } from '../../world/services';
import { MountLegendDlg } from './mount-legend-dlg';
import { MountManager } from './mount-manager';
import { MountPopDlg } from './mount-pop-dlg';
import { MountSystemDlg } from './mount-system-dlg';
import { MountTipDlg } from './mount-tip-dlg';
import { canActivateMount, canRaiseStable, MOUNTS_FEATURE_ID, stableTriggers } from './mounts';
import { ShowRewardMountDlg } from './show-reward-mount-dlg';

/**
 * Looks the instance up at each call, so that loading this module doesn't create the manager
 * before its startup step.
 */
const manager = () => MountManager.getInstance();

startup.add('MountManager', { on: 'INIT_MANAGER', step: 24, start: manager });
// Asks the server again after a reconnect, as it doesn't repeat what has happened meanwhile, and after a purchase, as
// some packs contain a mount.
inquiries.add('MountManager', {
  on: [EventType.RECHARGE_SUCCESS],
  shownIn: [
    DialogName.MountSystemDlg,
    DialogName.MountLegendDlg,
    DialogName.ChuanShuoMountDlg,
    DialogName.ChuanShuoPiFuDlg,
  ],
  // One request for each half of the state: 682 brings the stable level and 684 the list of owned
  // mounts. Both answers arrive in the handlers below.
  ask: () => {
    NetClient.sendMsg(MsgId.C2S_682, { it: 0 });
    NetClient.sendMsg(MsgId.C2S_684);
  },
});

// The answer to an upgrade carries the new level as `it`, while 682 calls it `lv`. Both replace
// the stored level.
messages.add(MsgId.S2C_681, 'MountManager', ({ it }) => {
  manager().stableLv = it;
});
messages.add(MsgId.S2C_682, 'MountManager', ({ lv }) => {
  manager().stableLv = lv;
});
messages.add(MsgId.S2C_684, 'MountManager', ({ list }) => manager().setOwned(list));

dialogs.add(DialogName.MountSystemDlg, () => new MountSystemDlg());
dialogs.add(DialogName.MountTipDlg, () => new MountTipDlg());
dialogs.add(DialogName.MountPopDlg, () => new MountPopDlg());
dialogs.add(DialogName.ShowRewardMountDlg, () => new ShowRewardMountDlg());
// The banner of the collection and the button in towns open the same dialog.
for (const name of [DialogName.MountLegendDlg, DialogName.ChuanShuoMountDlg])
  dialogs.add(name, () => new MountLegendDlg());

provideServices(worldServices, { mountHeight: (thing, mountId) => manager().getExtraHeight(thing, mountId) });
// Gives undefined both for an item that belongs to no mount and for a mount that the player lacks.
provideServices(itemServices, {
  ownedMount: (tempId) => manager().mountCfgData.find((one) => one.isHave && one.tempId === tempId)?.zuoQiRepGet,
});

const { getNewMount, majiuUpgrade } = RedPointId;
redDots.add('checkIsGetNewMount', {
  ids: [getNewMount],
  gate: MOUNTS_FEATURE_ID,
  on: [EventType.ITEM_CHANGE, EventType.MOUNT_NEW_UPDATE],
  // Without the check of isKnown, a mount that isn't marked as owned yet would light the dot if
  // its item is in the bag.
  check: () => manager().isKnown && manager().mountCfgData.some(canActivateMount),
});
redDots.add('checkIsMajiuUpgrade', {
  ids: [majiuUpgrade],
  gate: MOUNTS_FEATURE_ID,
  ...stableTriggers,
  check: canRaiseStable,
});
featureDots.add(MOUNTS_FEATURE_ID, [getNewMount, majiuUpgrade]);
