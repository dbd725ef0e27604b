import { CmdUtils, type Command } from '../../core/cmd-utils';
import { Const, MsgType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS, TASK_TYPE, type TaskRecord, type TaskRow } from '../../core/record/quests';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import { PlatformManager } from '../../login/platform/platform-manager';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PlayerControl } from '../../world/player/player-control';
import { SysOpenManager } from '../unlocking/sys-open-manager';
import { Harvest, wantedPlant } from './harvest';
import { isRedDotOfNpc, updateNpcSigns } from './npc-signs';
import { checkNpcTask, showNpcFun } from './npc-talk';
import { nearestPlant } from './plants';
import { getRewardItems } from './task-rewards';
import { isRepeatable, TaskStore } from './task-store';
import { talkerTable, taskTable } from './task-tables';
import { getTaskConditions, getTaskText, replaceMiaoShuString } from './task-texts';

type QuestLists = NonNullable<Body<'LoginPlayerExtendRes'>['taskInfo']>;
type QuestProgress = QuestLists['acceptTasks'][number];

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;
const { TASK_MAINLINE, TASK_HUOYUE } = TASK_TYPE;
const { instance: events } = EventCenter;

const PROGRESS_TEXT = '<outline color=black width=2><color=#00FF00>%s</color></outline>';
/** Seconds between two checks whether the character can go on. */
const NEXT_STEP_CHECK_SECONDS = 0.2;

/** Stores the character's quests as the server sends them, and leads the character from step to step. */
export class TaskManager extends TaskStore {
  static readonly getTaskText = getTaskText;
  static readonly getTaskConditions = getTaskConditions;
  static readonly replaceMiaoShuString = replaceMiaoShuString;
  static readonly getRewardItems = getRewardItems;
  static readonly checkNpcTask = checkNpcTask;
  static readonly showNpcFun = showNpcFun;

  /** The active main quest. */
  mainTask: TaskRecord | null = null;
  /** The character goes on with the main quest automatically, since the player has started it. */
  autoStatus = false;
  /** Level from which on players are asked whether they want to teleport to their goal. */
  flyLv = 15;
  /** Whether groups of available quests are folded, by their titles. */
  readonly uiAcceptListFoldStatusMap = new Map<string, boolean>();
  /** Timer that runs until the next step can begin. */
  private waitTimer = 0;

  override _init(): void {
    // NPCs appear later than their quests.
    this.on.addEvent(MsgId.S2C_17, () => this.initNpcStatus());
    this.on.addEvent(EventType.RED_POINT_CHANGE, ({ id }) => {
      // Delayed, as other listeners to the event store the new state.
      if (isRedDotOfNpc(id)) TimeManager.doOnce(updateNpcSigns, 0);
    });
    this.on.addEvent(EventType.PLAYER_TAKES_OVER, () => {
      this.autoStatus = false;
      this.stopWaiting();
    });
    this.on.addEvent(EventType.THING_RELIVE, (id) => id === GlobalData.selfId && this.waitForNextStep());
  }

  override destroy(): void {
    this.stopWaiting();
  }

  // Messages from the server

  /** Receives all quests, on login and after a reconnect. */
  initTask({ finishTasks, canAcceptTasks, acceptTasks }: Pick<QuestLists, keyof QuestLists>): void {
    const { playerData } = GlobalData;
    this.flyLv = ConfigManager.getConstantIntVal('transmissionLvTips');
    playerData.finishTaskList = new Map(finishTasks.map((id) => [id, true]));
    playerData.acceptabletasks = new Map(canAcceptTasks.map((id) => [id, taskTable.get(id)]));
    playerData.tasks = new Map(acceptTasks.map((task) => [task.id, taskRecordOf(task)]));
    this.mainTask = TaskManager.getMainTask();
    if (GlobalConfig.IS_IN_GAME) SysOpenManager.getInstance().initDatas();
    this.initNpcStatus();
    events.emit(EventType.TASK_CHANGE);
    this.waitForNextStep();
  }

  static addTask({ strValue: id, intValue: status, strValue2: limit }: Body<'IntStr2Msg'>): void {
    const manager = TaskManager.getInstance();
    const task = manager.storeQuest(id, status, limit);
    if (task === manager.mainTask && task) {
      SysOpenManager.getInstance().triggerByTask(id, TASK_STATE_ACCEPTED);
      manager.beginAutoMainTask(task);
    }
    if (status === TASK_STATE_ACCEPTED) reportQuest(id, 1, task?.config);
    manager.initNpcStatus();
  }

  static updateTask({ id, status, list }: QuestProgress): void {
    const manager = TaskManager.getInstance();
    const task = TaskManager.getTaskById(id);
    if (task) manager.updateQuest(task, status, list);
    else if (taskTable.get(id)?.type === TASK_HUOYUE && status === TASK_STATE_COMPLETE)
      NetClient.sendMsg(MsgId.C2S_424);
    manager.initNpcStatus();
  }

  static addAcceptableTask({ str: id }: Body<'IdMsg'>): void {
    GlobalData.playerData.acceptabletasks.set(id, taskTable.get(id));
    TaskManager.getInstance().initNpcStatus();
    events.emit(EventType.TASK_ADD_ACCEPT);
  }

  static submitTaskCallBack({ id }: Pick<Body<'IdStrs'>, 'id'>): void {
    const task = TaskManager.getTaskById(id);
    GlobalData.playerData.finishTaskList.set(id, true);
    SysOpenManager.getInstance().triggerByTask(id, TASK_STATE_PASSED);
    TaskManager.finishTask(id);
    events.emit(EventType.TASK_COMPLETE, id);
    if (task) reportQuest(id, 2, task.config);
  }

  /** Marks a quest as handed in: its rewards fly to the player when it is removed. */
  static finishTask(id: string): void {
    const task = TaskManager.getTaskById(id);
    if (!task) return;
    task.status = TASK_STATE_PASSED;
    TaskManager.removeTaskById(id);
  }

  static removeTaskById(id: string): void {
    const manager = TaskManager.getInstance();
    const task = TaskManager.getTaskById(id);
    if (!task) return;
    if (task === manager.mainTask) manager.mainTask = null;
    GlobalData.playerData.tasks.delete(id);
    events.emit(EventType.TASK_REMOVE, task, task.config.id ? task : null);
    events.emit(EventType.FRESH_NPC_FLAG, task.config.relayNpcId ?? '');
    manager.initNpcStatus();
  }

  static removeTaskByType(type: number): void {
    for (const { id } of TaskManager.getAllTaskByType(type)) TaskManager.removeTaskById(id);
    events.emit(EventType.TASK_REMOVE_BY_TYPE, type);
  }

  // Actions of the player

  /** Sends the character to work on a quest, to hand it in, or to the NPC who gives it. */
  static doTaskAction(task?: TaskRecord | TaskRow | null, command?: Command): void {
    const todo = command ?? (task && TaskManager.getTaskCmd(task));
    if (!command && Array.isArray(todo) && todo[0] === 'committask') {
      TaskManager.commitTask(task!);
      return;
    }
    const harvest = Harvest.getInstance();
    harvest.stopGathering();
    const isGathering = !command && !!task && 'status' in task && needsPlants(task);
    const plant = isGathering ? nearestPlant(wantedPlant(task.config)) : undefined;
    if (plant) PlayerControl.getInstance().doThingClick(plant);
    else if (todo) CmdUtils.doCmdOption(todo);
    if (isGathering) harvest.startGathering(task.config, !!plant);
    events.emit(EventType.TASK_DO, task);
  }

  static doTaskById(id: string): void {
    const task = TaskManager.getTaskById(id);
    if (task) TaskManager.doTaskAction(task);
  }

  /** Returns the command that leads to the next step of a quest. */
  static getTaskCmd(task: TaskRecord | TaskRow): Command | undefined {
    const row: Partial<TaskRow> = 'config' in task ? task.config : task;
    const isComplete = 'status' in task && task.status === TASK_STATE_COMPLETE;
    if (isComplete && row.commitcmd?.length) return row.commitcmd;
    if (!isComplete && !GlobalData.playerData.acceptabletasks.has(task.id))
      return row.docmd?.length ? row.docmd : undefined;
    const npcId = isComplete ? row.relayNpcId : row.acceptNpcId;
    if (npcId) return ['npc', npcId];
    MyLog.warn('nobody to go to:', task.id);
    return undefined;
  }

  /** Hands in a quest. A second tap before the answer sends nothing. */
  static commitTask({ id }: Pick<TaskRecord, 'id'>): void {
    sendRequest(unboundSender, MsgId.C2S_422, { str: id });
  }

  // Automatic steps

  /** Whether the main quest can be handed in on the current map. */
  static checkTaskForceAuto(task: TaskRecord | null): boolean {
    if (task?.config.type !== TASK_MAINLINE || task.status !== TASK_STATE_COMPLETE) return false;
    const mapId = talkerTable.get(task.config.relayNpcId)?.mapId;
    return !!mapId && mapId === GlobalData.playerData.curMapId;
  }

  /** Starts the next step of the main quest: at once, or as soon as nothing keeps the character from it. */
  beginAutoMainTask(task: TaskRecord | null = this.mainTask): void {
    this.stopWaiting();
    const isGrown = GlobalData.playerData.level >= Const.AUTO_TASK_LV;
    if (!task || !this.autoStatus || (isGrown && !TaskManager.checkTaskForceAuto(task))) return;
    if (canContinueQuest()) TaskManager.doTaskAction(task);
    else this.waitForNextStep();
  }

  /** Waits until nothing keeps the character from the next step. */
  private waitForNextStep(): void {
    this.stopWaiting();
    if (this.autoStatus)
      this.waitTimer = TimeManager.doLoop(
        () => canContinueQuest() && this.beginAutoMainTask(),
        NEXT_STEP_CHECK_SECONDS,
      );
  }

  private stopWaiting(): void {
    TimeManager.clearTimer(this.waitTimer);
    this.waitTimer = 0;
  }

  /** Updates the signs over all visible NPCs. */
  initNpcStatus(): void {
    updateNpcSigns();
  }

  private storeQuest(id: string, status: number, limit: string): TaskRecord | undefined {
    const config = taskTable.get(id);
    if (!config) return undefined;
    const { tasks, acceptabletasks } = GlobalData.playerData;
    const task: TaskRecord = { id, config, status, count: [0], ...timeLimitOf(Number(limit)) };
    acceptabletasks.delete(id);
    tasks.set(id, task);
    if (config.type === TASK_MAINLINE) this.mainTask = task;
    if (TaskManager.isHaveShouChongTipTask(id)) events.emit(EventType.SHOUCHONGTIP, true);
    events.emit(EventType.TASK_ADD, task, config);
    events.emit(EventType.FRESH_NPC_FLAG, config.relayNpcId, status);
    return task;
  }

  private updateQuest(task: TaskRecord, status: number, list: QuestProgress['list']): void {
    const { config, count } = task;
    const isNewStatus = status !== task.status;
    const isFurther = list.some(({ it1, it2 }) => (count[it1] ?? 0) !== it2);
    task.status = status;
    for (const { it1, it2 } of list) count[it1] = it2;
    if (isNewStatus || isFurther) events.emit(EventType.TASK_CHANGE, task, isNewStatus);
    if (isFurther && config.id && config.type !== TASK_HUOYUE)
      MsgManager.showMsg(
        StringUtils.formatStr(PROGRESS_TEXT, getTaskText(config, status, count)),
        MsgType.MIDDLE_BOTTOM,
      );
    if (!isNewStatus) {
      // After a first plant that the player has gathered by hand, the character goes on.
      if (isFurther && config.finishCondition === 'F_Gather') Harvest.getInstance().startGathering(config);
      return;
    }
    events.emit(EventType.FRESH_NPC_FLAG, config.relayNpcId ?? '', status);
    if (task === this.mainTask && status === TASK_STATE_COMPLETE) this.beginAutoMainTask(task);
  }
}

/** Whether the quest still needs plants. */
const needsPlants = ({ status, config }: TaskRecord): boolean =>
  status === TASK_STATE_ACCEPTED && wantedPlant(config) !== undefined;

/**
 * Whether the character can start the next step: not in a dungeon, and not while an NPC talks or the dialog after a
 * defeat is open.
 */
function canContinueQuest(): boolean {
  const { player } = PlayerControl.getInstance();
  if (GameUtils.isInstanceMap()) return false;
  if (!player || player.isHeld || player.isAway || player.isDead()) return false;
  const { TaskNpcDlg, ReliveComDlg } = DialogName;
  return player.canMove() && ![TaskNpcDlg, ReliveComDlg].some((name) => LayerManager.instance?.isOpened(name));
}

function taskRecordOf({ id, status, list, limit }: QuestProgress): TaskRecord {
  const count = list.map(() => 0);
  for (const { it1, it2 } of list) count[it1] = it2;
  return { id, config: taskTable.get(id) ?? {}, status, count, ...timeLimitOf(limit) };
}

/** Start and limit of a quest with a time limit. */
const timeLimitOf = (limitTime: number) => (limitTime ? { startTime: SvrTimeUtils.clientTime, limitTime } : {});

/** Reports a quest to the platform. `taskStatus`: 1 for a quest that was accepted, 2 for one that was handed in. */
function reportQuest(taskId: string, taskStatus: 1 | 2, row?: Partial<TaskRow>): void {
  const taskType = row && (isRepeatable(row) ? 3 : TaskManager.checkTaskShow(row.type ?? 0) ? row.type : undefined);
  PlatformManager.sendActionNode('TaskInfo', { taskId, taskStatus, taskType });
}
