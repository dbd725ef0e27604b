/*
 * Connects the war souls with the rest of the client when it is imported: it registers the
 * factories of the dialogs, the server messages that feed the manager, and the check behind three
 * red dots. A message changes the manager's state, the manager emits an event, and that event is
 * one of the triggers for the check.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { RoleZhanLuView } from './role-zhan-lu-view';
import { soulTriggers, ZhanLuManager } from './zhan-lu-manager';
import { ZhanLuMaxDlg } from './zhan-lu-max-dlg';
import { ZhanLuMinniDlg } from './zhan-lu-minni-dlg';
import { ZhanLujinianDlg } from './zhan-lujinian-dlg';
import { ZhanLujinianRewardDlg } from './zhan-lujinian-reward-dlg';

dialogs.add(DialogName.RoleZhanLuView, () => new RoleZhanLuView());
dialogs.add(DialogName.ZhanLuMinniDlg, () => new ZhanLuMinniDlg());
// Second name for the same class. Its factory makes an instance of its own.
dialogs.add(DialogName.ZhanLuMinniDlgTwo, () => new ZhanLuMinniDlg());
dialogs.add(DialogName.ZhanLuMaxDlg, () => new ZhanLuMaxDlg());
dialogs.add(DialogName.ZhanLujinianDlg, () => new ZhanLujinianDlg());
dialogs.add(DialogName.ZhanLujinianRewardDlg, () => new ZhanLujinianRewardDlg());

const manager = () => ZhanLuManager.getInstance();
// setState replaces the whole list of souls, and a soul missing from it counts as locked.
for (const id of [MsgId.S2C_1261, MsgId.S2C_1270] as const)
  messages.add(id, 'souls', (state) => manager().setState(state));

const { shengqi_qiling, shengqi_wuhun, shengqi_jinian } = RedPointId;
// The shared triggers cover souls and badge only, so the event for milestones is added for the
// third dot.
redDots.add('checkZhanLu', {
  ids: [shengqi_qiling, shengqi_wuhun, shengqi_jinian],
  ...soulTriggers,
  on: [...soulTriggers.on, EventType.ZHANHUN_SHOUJI_UPDATE],
  // Results stand in the order of the ids above: souls, badge, milestones.
  check: () => [
    manager()
      .getZhanHunData()
      .some(({ id }) => manager().getCanupLv(id) || manager().getCanStar(id)),
    manager().canRaiseBadge(),
    [...GlobalData.playerData.zhCardsj.values()].some(({ status }) => boxStateOf(status) === 'claimable'),
  ],
});
featureDots.add('so_juese', [shengqi_qiling, shengqi_wuhun, shengqi_jinian]);
