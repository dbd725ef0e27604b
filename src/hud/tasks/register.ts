/*
 * Connects the quests to the rest of the game as soon as it is imported. Server messages go to
 * `TaskManager`, a command and a service lead to the NPCs, and `gameState` gets a summary of the
 * player's quests.
 */
import { commands } from '../../core/cmd-utils';
import { provideServices } from '../../core/declare-services';
import { GlobalData } from '../../core/record/global-data';
import { gameState } from '../../engine/game-state';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { MsgManager } from '../../ui/messages/msg-manager';
import { worldServices } from '../../world/services';
import { walkToNextNpc } from './meeting';
import { openNpcDialogOnArrival } from './npc-talk';
import { TaskManager } from './task-manager';

messages.add(MsgId.S2C_4, 'TaskManager', ({ taskInfo }) => {
  if (taskInfo) TaskManager.getInstance().initTask(taskInfo);
});
// These methods are passed without their class, so they must name `TaskManager` instead of using
// `this`.
messages.add(MsgId.S2C_421, 'TaskManager', TaskManager.addTask);
messages.add(MsgId.S2C_422, 'TaskManager', TaskManager.submitTaskCallBack);
messages.add(MsgId.S2C_423, 'TaskManager', TaskManager.updateTask);
messages.add(MsgId.S2C_428, 'TaskManager', TaskManager.addAcceptableTask);
messages.add(MsgId.S2C_429, 'TaskManager', ({ strValue, intValue }) => {
  // Looked up before the removal, which deletes the record with the name. An empty `strValue`
  // removes all quests of the type `intValue`.
  const task = TaskManager.getTaskById(strValue);
  if (task?.limitTime) MsgManager.showText(`Out of time: ${task.config.name}`);
  if (strValue) TaskManager.removeTaskById(strValue);
  else TaskManager.removeTaskByType(intValue);
});

commands.add('people', ([mapId]: [string?]) => walkToNextNpc(mapId));
// The world gets the version that waits for its turn, not the `checkNpcTask` that opens at once.
provideServices(worldServices, { checkNpcTask: openNpcDialogOnArrival });

gameState.set('quests', () => {
  const { tasks, acceptabletasks, finishTaskList } = GlobalData.playerData;
  return {
    inHand: Object.fromEntries([...tasks].map(([id, { status, count }]) => [id, { status, count }])),
    offered: [...acceptabletasks.keys()],
    finished: [...finishTaskList.keys()],
  };
});
