import { ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { ConfigManager } from '../../core/tables/config-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { HOUR } from '../../core/time/time-display';
import { compareByStatus } from '../../hud/tasks/counted-tasks';
import { getCfgById } from '../../items/model/item-rows';
import { getRealItems } from '../../items/model/owned-items';
import type { ItemInfo } from '../../items/model/piece';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import type { Button } from '../../ui/kit/button';
import { hasClaimable } from '../../ui/rewards/gift-state';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import { PlayerControl } from '../../world/player/player-control';
import { afkTimeTaskTable } from './tables';

type AfkLog = Body<'GuaJiLog'>['list'];
type AfkTask = Body<'RobotAccepttask'>['robotTask'][number];

const { TASK_STATE_PASSED } = TASK_STATUS;

const MAX_LOG_ENTRIES = 100;
const SECOND_MS = 1000;
const { instance: events } = EventCenter;

/** Keeps the state of AFK hunting: its remaining time, log, statistics, loot and tasks. */
export class AIManager extends Singleton {
  guaJiInfo = { startTime: 0 };
  guajiLogs: AfkLog = [];
  logtj: Omit<Body<'GuJiStatistics'>, '$typeName'> = emptyStatistics;
  /** Tasks that extend the AFK time, in the order of their list. */
  tasks: AfkTask[] = [];

  /** Maximum number of rare bosses that the character may leave his spot for. */
  get tuoguanBossNum(): number {
    return ConfigManager.getConstantIntVal('tuoguanBossNum') || 3;
  }

  /** Maximum AFK time in hours. */
  getTGMaxTime(): number {
    return (ConfigManager.getConstantIntVal('tuoguanTime') || 8) + GlobalData.playerData.tgTaskAddTime;
  }

  /**
   * Milliseconds of AFK time that are left; `undefined` while the start isn't known. Rounded up to whole seconds, so
   * that clocks show "00:00" only at the end.
   */
  get remainingMs(): number | undefined {
    const { startTime } = this.guaJiInfo;
    if (!startTime) return undefined;
    const end = startTime + this.getTGMaxTime() * HOUR;
    return Math.max(0, Math.ceil((end - SvrTimeUtils.svrCurTime) / SECOND_MS) * SECOND_MS);
  }

  /** Items found during AFK hunting, the best ones first. */
  get loot(): ItemInfo[] {
    const worth = ({ tempId }: ItemInfo) => getCfgById(tempId)?.quality ?? 0;
    return getRealItems(ItemIndex.tuoguan).sort((a, b) => worth(b) - worth(a) || b.zhanli - a.zhanli);
  }

  /** Whether the loot can be claimed: during AFK hunting only when its time is over. */
  get canClaim(): boolean {
    return (!GlobalData.playerData.isAfk || this.remainingMs === 0) && getRealItems(ItemIndex.tuoguan).length > 0;
  }

  requestAll(): void {
    NetClient.sendMsg(MsgId.C2S_404);
    NetClient.sendMsg(MsgId.C2S_410);
  }

  /** Starts AFK hunting. The server may move the character at once, so he stops and reports his position first. */
  startAfk(button: Button): void {
    const control = PlayerControl.getInstance();
    const goOn = () => control.regainAllAction();
    control.stopAllAction(true);
    control.player?.reportStop();
    sendRequest(button, MsgId.C2S_402, { it: 0 });
    // The button is removed when AFK hunting begins, so this callback doesn't depend on it.
    sendRequest(unboundSender, MsgId.C2S_402, { it: 0 }, goOn, goOn, goOn);
  }

  handleAfkState({ it }: Body<'IntMsg'>): void {
    const { playerData } = GlobalData;
    const control = PlayerControl.getInstance();
    // The character ends whatever he is doing before the server controls him.
    if (it === 0) {
      control.takeOver();
      control.player?.reportStop();
    }
    playerData.tuoGuanStatus = it === 0 ? 1 : 0;
    if (it === 0) NetClient.sendMsg(MsgId.C2S_404);
    else {
      this.guaJiInfo = { startTime: 0 };
      control.player?.resumeControl();
    }
    events.emit(EventType.TUOGUAN_DATA);
  }

  handleInfo({ startTime, log, statistics }: Body<'GuaJiInfoResp'>): void {
    this.guaJiInfo = { startTime };
    this.guajiLogs = log?.list ?? [];
    this.logtj = statistics ?? emptyStatistics;
    this.queueAfkReport();
    events.emit(EventType.TUOGUAN_DATA);
  }

  /** Opens the AFK report by itself when the time is over: the player gets control back after he has seen it. */
  private queueAfkReport(): void {
    const morning = dialogTurn(DialogName.TuoGuanInfo);
    takeTurn('visitor', {
      ...morning,
      key: 'morning',
      isDue: () => this.remainingMs === 0,
      isOver: () => !GlobalData.playerData.isAfk || (this.remainingMs === 0 && !!morning.isShown?.()),
      // The character may have been defeated. The revival dialog comes after the report.
      waitsFor: ['page', 'dialog', 'talk', 'feast', 'finger'],
    });
  }

  handleLog({ list }: Body<'GuaJiLog'>): void {
    this.guajiLogs = [...this.guajiLogs, ...list].slice(-MAX_LOG_ENTRIES);
    events.emit(EventType.TUOGUAN_LOG);
  }

  handleStatistics(statistics: Body<'GuJiStatistics'>): void {
    this.logtj = statistics;
    events.emit(EventType.TUOGUAN_LOGTJ);
  }

  handleTasks({ robotTask }: Body<'RobotAccepttask'>): void {
    this.tasks = robotTask.map((task) => ({ ...task }));
    GlobalData.playerData.tgTaskAddTime = robotTask
      .filter(({ status }) => status === TASK_STATE_PASSED)
      .reduce((hours, { id }) => hours + extraHoursOf(id), 0);
    this.updateTasks();
  }

  handleTask(task: AfkTask): void {
    const at = this.tasks.findIndex(({ id }) => id === task.id);
    if (at < 0) return;
    this.tasks[at] = task;
    this.updateTasks();
  }

  handleClaim({ str }: Body<'IdMsg'>): void {
    const task = this.tasks.find(({ id }) => id === str);
    if (task?.status === TASK_STATE_PASSED) return;
    if (task) task.status = TASK_STATE_PASSED;
    GlobalData.playerData.tgTaskAddTime += extraHoursOf(str);
    this.updateTasks();
  }

  private updateTasks(): void {
    const { playerData } = GlobalData;
    this.tasks.sort(compareByStatus);
    playerData.tgAddTimeRed = hasClaimable(this.tasks);
    playerData.isShowTGAddTimeBtn = this.tasks.some(({ status }) => status !== TASK_STATE_PASSED);
    events.emit(EventType.TUOGUAN_TIME_UPDATE);
    events.emit(EventType.TUOGUAN_ADDTIME_BTN);
  }
}

const extraHoursOf = (id: string): number => afkTimeTaskTable.get(id)?.addTimeLimit ?? 0;
const emptyStatistics = { money: 0, moneyRate: 0, exp: 0, expRate: 0, monsterNum: 0, bossNum: 0 };
