/*
 * Connects the battlefront manager to startup, server messages, requests, services and red dots,
 * all on import. Messages feed the manager's state, and the red dot then reads its tasks from
 * there.
 */
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { hasClaimable } from '../../ui/rewards/gift-state';
import { worldServices } from '../../world/services';
import { BattlefrontManager } from './battlefront-manager';

const MANAGER_NAME = 'BattlefrontManager';
/**
 * Called inside each handler, so the manager is looked up when a message arrives and not while
 * this module loads.
 */
const manager = () => BattlefrontManager.getInstance();

startup.add(MANAGER_NAME, { on: 'INIT_MANAGER', step: 32, start: manager });

messages.add(MsgId.S2C_1145, MANAGER_NAME, (state) => manager().handleState(state));
messages.add(MsgId.S2C_1146, MANAGER_NAME, (info) => manager().handleInfo(info));
messages.add(MsgId.S2C_1160, MANAGER_NAME, (flag) => manager().handleFlagRaising(flag));
// This message replaces the whole task list; the next two leave the change to the manager.
messages.add(MsgId.S2C_1141, MANAGER_NAME, ({ robotTask }) => {
  manager().tasks = robotTask;
});
messages.add(MsgId.S2C_1142, MANAGER_NAME, (task) => manager().updateTask(task));
messages.add(MsgId.S2C_1143, MANAGER_NAME, ({ str }) => manager().markTaskClaimed(str));

inquiries.add(MANAGER_NAME, {
  on: [EventType.DAY_UPDATE, MsgId.S2C_1158],
  // The three requests have the same numbers as the messages above that bring the tasks, the state
  // and the info.
  ask: () => {
    for (const request of [MsgId.C2S_1141, MsgId.C2S_1145, MsgId.C2S_1146]) NetClient.sendMsg(request);
  },
});

provideServices(worldServices, {
  rankPicture: (rankId, race) => BattlefrontManager.getJunxianIconUrl(rankId, race),
  // Gives an empty string while `isOpenFlag` is off, whatever id the manager holds.
  flagBearer: () => (BattlefrontManager.isOpenFlag ? BattlefrontManager.openFlagPlayerId : ''),
});

redDots.add('checkBattlefrontTask', {
  ids: [RedPointId.moxi_task_red],
  gate: 'so_moxizhanchang',
  on: [MsgId.S2C_1141, MsgId.S2C_1142, MsgId.S2C_1143],
  // Runs on the three task messages, as these change the list that it reads.
  check: () => hasClaimable(manager().tasks),
});
