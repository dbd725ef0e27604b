import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { type UnlockRow, unlockTable } from './unlock-table';

type Row = Readonly<UnlockRow>;

/** Knows which functions of the game the character has unlocked. */
export class SysOpenManager extends Singleton {
  /** By their ids; nothing before he has entered the game. */
  private opened?: Map<string, Row>;
  private isAllOpen = false;
  private timer = 0;

  override _init(): void {
    this.timer = TimeManager.doLoop(() => this.watch(), WATCH);
  }

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
  }

  static getOpenDataById(id: string): Row | undefined {
    return unlockTable.get(id);
  }

  /** Tells how to unlock it. */
  static showSySnoOpenTip(id: string): void {
    MsgManager.showText(unlockTable.get(id)?.desc ?? '');
  }

  /** The character has entered the game, or is back. Only what has changed since is told. */
  initDatas(): void {
    const isFirst = !this.opened;
    this.opened ??= new Map();
    this.judge(unlockTable.all(), !isFirst);
  }

  isOpenById(id: string): boolean {
    return this.opened?.has(id) ?? false;
  }

  getOpenedData(): Row[] {
    return [...(this.opened?.values() ?? [])];
  }

  triggerByLv(): void {
    this.judge(unlockTable.all());
  }

  /** A quest was taken, or handed in. */
  triggerByTask(taskId: string, status: number): void {
    this.judge(unlockTable.all().filter(({ openTask: [id, state] = [] }) => id === taskId && Number(state) === status));
  }

  /** From now on nothing is locked. */
  openAllSystem(): void {
    this.isAllOpen = true;
    this.judge(unlockTable.all());
  }

  private judge(rows: readonly Row[], tells = true): void {
    const { opened } = this;
    if (!opened) return;
    const changed = rows.filter((row) => opened.has(row.id) !== (this.isAllOpen || isUnlocked(row)));
    const closed = changed.filter(({ id }) => opened.delete(id));
    const isNew = changed.filter((row) => !closed.includes(row));
    for (const row of isNew) opened.set(row.id, row);
    if (!tells) return;
    for (const row of closed) EventCenter.instance.emit(EventType.SYSTEM_CLOSE, row);
    for (const row of isNew) EventCenter.instance.emit(EventType.SYSTEM_OPEN, row);
  }

  /** Some open or close by the clock, which can jump: so nothing waits for a moment. */
  private watch(): void {
    this.judge(timed());
  }
}

/** In seconds. */
const WATCH = 1;
const timed = () => unlockTable.all().filter(({ opentime }) => opentime?.length);

const isUnlocked = ({ openPars, openTask, opentime }: Row): boolean =>
  GlobalData.playerData.level >= (openPars[0] ?? 0) && isTaskReached(openTask ?? []) && isItsTime(opentime ?? []);

function isTaskReached([id, state]: Row['openTask']): boolean {
  const { tasks, finishTaskList } = GlobalData.playerData;
  return !id || finishTaskList.has(id) || (Number(state) === TASK_STATUS.TASK_STATE_ACCEPTED && tasks.has(id));
}

function isItsTime([start, end]: Row['opentime']): boolean {
  const now = SvrTimeUtils.svrCurTime / 1000;
  return start === undefined || end === undefined || (now >= start && now < end);
}
