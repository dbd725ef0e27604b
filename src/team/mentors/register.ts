/*
 * Connects the mentor manager to the game as a side effect of being imported. Server messages flow
 * into the manager, and the dungeon services, the dialogs and the red dot read from it. Each entry
 * gets the manager through a function, so it's looked up when needed and not while this module
 * loads.
 */
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { startup } from '../../core/start/main-manager';
import { dungeonServices } from '../../dungeon/services';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { DaoShiDlg } from './dao-shi-dlg';
import { DaoShiManager } from './dao-shi-manager';
import { DaoShiRewardDlg } from './dao-shi-reward-dlg';

const manager = () => DaoShiManager.getInstance();

startup.add('DaoShiManager', { on: 'INIT_MANAGER', step: 30, start: manager });

// This message hands over the list of tasks; the next one updates a single task.
messages.add(MsgId.S2C_4, 'DaoShiManager', ({ daoShiTasks }) => manager().initData(daoShiTasks));
messages.add(MsgId.S2C_1062, 'DaoShiManager', (task) => manager().handleTask(task));
messages.add(MsgId.S2C_1063, 'DaoShiManager', (points) => manager().handlePoints(points));

provideServices(dungeonServices, {
  mentorPoints: () => ({ now: manager().yqMoneyNum, most: manager().yqMoneyNumMax }),
});

dialogs.add(DialogName.DaoShiDlg, () => new DaoShiDlg());
dialogs.add(DialogName.DaoShiRewardDlg, () => new DaoShiRewardDlg());

redDots.add('checkDaoShi', {
  ids: [RedPointId.daoshi],
  gate: 'so_daoshi',
  on: [EventType.DAOSHIINFO_UP],
  attributes: [NET_ATT.net_lv],
  // The state is computed anew before it's read, because a new level can unlock an identity
  // without any message about its tasks.
  check() {
    manager().onUpdateRed();
    return manager().isShowRedPoint;
  },
});
// The character in the world who opens this dialog shows the red dot, too.
featureDots.add(DialogName.DaoShiDlg, [RedPointId.daoshi]);
