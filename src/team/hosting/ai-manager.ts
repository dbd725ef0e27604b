import { ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { ConfigManager } from '../../core/tables/config-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { HOUR } from '../../core/time/time-display';
import { byStatus } from '../../hud/tasks/counted-tasks';
import { getRealItems } from '../../items/model/holdings';
import { getCfgById } from '../../items/model/item-rows';
import type { ItemInfo } from '../../items/model/piece';
import { anybody, ask } from '../../net/ask';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import type { Button } from '../../ui/kit/button';
import { hasClaimable } from '../../ui/rewards/gift-state';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import { PlayerControl } from '../../world/player/player-control';
import { longerTable } from './tables';

type Log = Body<'GuaJiLog'>['list'];
type Told = Body<'RobotAccepttask'>['robotTask'][number];

const { TASK_STATE_PASSED } = TASK_STATUS;

/** So many lines are remembered. */
const MEMORY = 100;
const SECOND = 1000;
const { instance: events } = EventCenter;

/** Knows how the player's character gets along while he is left to himself. */
export class AIManager extends Singleton {
  guaJiInfo = { startTime: 0 };
  guajiLogs: Log = [];
  logtj: Omit<Body<'GuJiStatistics'>, '$typeName'> = noYield;
  /** What lets him stay longer, as it is listed. */
  tasks: Told[] = [];

  /** So many rare bosses he may go away for. */
  get tuoguanBossNum(): number {
    return ConfigManager.getConstantIntVal('tuoguanBossNum') || 3;
  }

  /** Hours. */
  getTGMaxTime(): number {
    return (ConfigManager.getConstantIntVal('tuoguanTime') || 8) + GlobalData.playerData.tgTaskAddTime;
  }

  /**
   * Milliseconds that he still stays; nothing while nobody knows since when. They are whole seconds, rounded up: clocks
   * say "00:00" only once his time is over.
   */
  get left(): number | undefined {
    const { startTime } = this.guaJiInfo;
    if (!startTime) return undefined;
    const end = startTime + this.getTGMaxTime() * HOUR;
    return Math.max(0, Math.ceil((end - SvrTimeUtils.svrCurTime) / SECOND) * SECOND);
  }

  /** The best comes first. */
  get finds(): ItemInfo[] {
    const worth = ({ tempId }: ItemInfo) => getCfgById(tempId)?.quality ?? 0;
    return getRealItems(ItemIndex.tuoguan).sort((a, b) => worth(b) - worth(a) || b.zhanli - a.zhanli);
  }

  /** Whether his finds can be claimed: while he is hosted only once his time is over. */
  get canClaim(): boolean {
    return (!GlobalData.playerData.isHosted || this.left === 0) && getRealItems(ItemIndex.tuoguan).length > 0;
  }

  askAll(): void {
    NetClient.sendMsg(MsgId.C2S_404);
    NetClient.sendMsg(MsgId.C2S_410);
  }

  // The night

  /** Whoever leads him next may begin at once: until then he stands where the server was told last. */
  leave(button: Button): void {
    const control = PlayerControl.getInstance();
    const goOn = () => control.regainAllAction();
    control.stopAllAction(true);
    control.player?.report();
    ask(button, MsgId.C2S_402, { it: 0 });
    // The button goes as soon as he is led.
    ask(anybody, MsgId.C2S_402, { it: 0 }, goOn, goOn, goOn);
  }

  hearState({ it }: Body<'IntMsg'>): void {
    const { playerData } = GlobalData;
    const control = PlayerControl.getInstance();
    // Whatever he was about ends before somebody else leads him.
    if (it === 0) {
      control.takeOver();
      control.player?.report();
    }
    playerData.tuoGuanStatus = it === 0 ? 1 : 0;
    if (it === 0) NetClient.sendMsg(MsgId.C2S_404);
    else {
      this.guaJiInfo = { startTime: 0 };
      control.player?.takeBack();
    }
    events.emit(EventType.TUOGUAN_DATA);
  }

  hearInfo({ startTime, log, statistics }: Body<'GuaJiInfoResp'>): void {
    this.guaJiInfo = { startTime };
    this.guajiLogs = log?.list ?? [];
    this.logtj = statistics ?? noYield;
    this.awaitMorning();
    events.emit(EventType.TUOGUAN_DATA);
  }

  /** Once his time is over he obeys as soon as the player has seen what he brings: so that comes by itself. */
  private awaitMorning(): void {
    const morning = dialogTurn(DialogName.TuoGuanInfo);
    takeTurn('visitor', {
      ...morning,
      key: 'morning',
      isDue: () => this.left === 0,
      isOver: () => !GlobalData.playerData.isHosted || (this.left === 0 && !!morning.isShown?.()),
      // He stands among those whom he has hunted, and lies there if need be: how he gets up is asked after that.
      waitsFor: ['page', 'dialog', 'talk', 'feast', 'finger'],
    });
  }

  hearLog({ list }: Body<'GuaJiLog'>): void {
    this.guajiLogs = [...this.guajiLogs, ...list].slice(-MEMORY);
    events.emit(EventType.TUOGUAN_LOG);
  }

  hearYield(statistics: Body<'GuJiStatistics'>): void {
    this.logtj = statistics;
    events.emit(EventType.TUOGUAN_LOGTJ);
  }

  // Longer nights

  hearTasks({ robotTask }: Body<'RobotAccepttask'>): void {
    this.tasks = robotTask.map((task) => ({ ...task }));
    GlobalData.playerData.tgTaskAddTime = robotTask
      .filter(({ status }) => status === TASK_STATE_PASSED)
      .reduce((hours, { id }) => hours + hoursOf(id), 0);
    this.tellTasks();
  }

  hearTask(task: Told): void {
    const at = this.tasks.findIndex(({ id }) => id === task.id);
    if (at < 0) return;
    this.tasks[at] = task;
    this.tellTasks();
  }

  hearClaim({ str }: Body<'IdMsg'>): void {
    const task = this.tasks.find(({ id }) => id === str);
    if (task?.status === TASK_STATE_PASSED) return;
    if (task) task.status = TASK_STATE_PASSED;
    GlobalData.playerData.tgTaskAddTime += hoursOf(str);
    this.tellTasks();
  }

  private tellTasks(): void {
    const { playerData } = GlobalData;
    this.tasks.sort(byStatus);
    playerData.tgAddTimeRed = hasClaimable(this.tasks);
    playerData.isShowTGAddTimeBtn = this.tasks.some(({ status }) => status !== TASK_STATE_PASSED);
    events.emit(EventType.TUOGUAN_TIME_UPDATE);
    events.emit(EventType.TUOGUAN_ADDTIME_BTN);
  }
}

const hoursOf = (id: string): number => longerTable.get(id)?.addTimeLimit ?? 0;
const noYield = { money: 0, moneyRate: 0, exp: 0, expRate: 0, monsterNum: 0, bossNum: 0 };
