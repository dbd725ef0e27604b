/*
 * Connects transmog to the rest of the program as a side effect of being imported: dialogs, start,
 * server messages, item services and red dots. The handlers registered here lead to the one
 * `HuanhuaManager`, and item code asks about looks through `itemServices` instead of importing it.
 */
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { startup } from '../../core/start/main-manager';
import { itemServices } from '../../items/services';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { HuanCollectRewardDlg } from './huan-collect-reward-dlg';
import { HuanSuitPreviewDlg } from './huan-suit-preview-dlg';
import { HuanhuaManager } from './huanhua-manager';
import { HuanhuaView } from './huanhua-view';
import { BoxStatus } from './look-rules';
import { UnlockHuanDlg } from './unlock-huan-dlg';

const TRANSMOG_FEATURE_ID = 'so_huanhua';
/**
 * Fetches the manager at each use, so that importing this module doesn't already ask for it.
 */
const manager = () => HuanhuaManager.getInstance();

// Functions rather than instances, so no dialog is built at import.
dialogs.add(DialogName.HuanhuaView, () => new HuanhuaView());
dialogs.add(DialogName.UnlockHuanDlg, () => new UnlockHuanDlg());
dialogs.add(DialogName.HuanSuitPreviewDlg, () => new HuanSuitPreviewDlg());
dialogs.add(DialogName.HuanCollectRewardDlg, () => new HuanCollectRewardDlg());

startup.add('HuanhuaManager', { on: 'MAINUI_INIT_FINISH', step: 1, start: manager });
messages.add(MsgId.S2C_696, 'HuanhuaManager', (all) => manager().initHuanhuaInfos(all));
// All these messages and the coin attribute share one answer: request the looks as a whole.
inquiries.add('HuanhuaManager', {
  on: [MsgId.S2C_691, MsgId.S2C_692, MsgId.S2C_693, MsgId.S2C_695],
  attributes: [NET_ATT.net_huanCoin],
  ask: () => manager().requestLooks(),
});

/** Id of the look that an item would unlock; `undefined` if there is none, or while transmog is locked. */
const lockedLookOf = (tempId: string): string | undefined =>
  services.isOpenById(TRANSMOG_FEATURE_ID) ? manager().lockHuanItemId.get(tempId) : undefined;
provideServices(itemServices, {
  // Tells only whether the item has such a look, not whether it can be unlocked now.
  lockHuanItemId: (tempId) => !!lockedLookOf(tempId),
  // For an item without such a look, or while transmog is closed, the manager is asked about an
  // empty id.
  canUnlockLook: (tempId) => manager().checkCanUnlock(lockedLookOf(tempId) ?? ''),
});

redDots.add('checkHuanhuaRed', {
  ids: [RedPointId.huanhuaRed],
  gate: TRANSMOG_FEATURE_ID,
  on: [EventType.HUANHUA_DATA_UPDATE],
  // Either reason is enough: a look that can be unlocked, or a collection reward that can be
  // claimed.
  check: () =>
    manager().canUnlockHuan.size > 0 || manager().huanHuaBoxReward.some(({ status }) => status === BoxStatus.Claimable),
});
// Transmog is a page of the Appearance dialog.
featureDots.add('so_waiguan', [RedPointId.huanhuaRed]);
