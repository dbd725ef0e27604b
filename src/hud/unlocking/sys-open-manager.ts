import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { type UnlockRow, unlockTable } from './unlock-table';

type FeatureRow = Readonly<UnlockRow>;

/** Stores which features of the game the character has unlocked. */
export class SysOpenManager extends Singleton {
  /** Unlocked features by their ids. `undefined`: the character hasn't entered the game yet. */
  private opened?: Map<string, FeatureRow>;
  private isAllOpen = false;
  private timer = 0;

  override _init(): void {
    this.timer = TimeManager.doLoop(() => this.updateTimedFeatures(), TIMED_FEATURES_UPDATE_SECONDS);
  }

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
  }

  static getOpenDataById(id: string): FeatureRow | undefined {
    return unlockTable.get(id);
  }

  /** Shows how to unlock a feature. */
  static showSySnoOpenTip(id: string): void {
    MsgManager.showText(unlockTable.get(id)?.desc ?? '');
  }

  /** Updates all features on login and after a reconnect. After a reconnect, only changes are reported. */
  initDatas(): void {
    const isFirst = !this.opened;
    this.opened ??= new Map();
    this.updateUnlocked(unlockTable.all(), !isFirst);
  }

  isOpenById(id: string): boolean {
    return this.opened?.has(id) ?? false;
  }

  getOpenedData(): FeatureRow[] {
    return [...(this.opened?.values() ?? [])];
  }

  triggerByLv(): void {
    this.updateUnlocked(unlockTable.all());
  }

  /** Called when a quest was accepted or handed in. */
  triggerByTask(taskId: string, status: number): void {
    this.updateUnlocked(
      unlockTable.all().filter(({ openTask: [id, state] = [] }) => id === taskId && Number(state) === status),
    );
  }

  /** Unlocks all features of the game. */
  openAllSystem(): void {
    this.isAllOpen = true;
    this.updateUnlocked(unlockTable.all());
  }

  private updateUnlocked(rows: readonly FeatureRow[], tells = true): void {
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

  /** Updates features that open or close at a certain time. Runs regularly, as the clock can jump. */
  private updateTimedFeatures(): void {
    this.updateUnlocked(timedFeatures());
  }
}

const TIMED_FEATURES_UPDATE_SECONDS = 1;
const timedFeatures = () => unlockTable.all().filter(({ opentime }) => opentime?.length);

const isUnlocked = ({ openPars, openTask, opentime }: FeatureRow): boolean =>
  GlobalData.playerData.level >= (openPars[0] ?? 0) && isTaskReached(openTask ?? []) && isWithinTime(opentime ?? []);

function isTaskReached([id, state]: FeatureRow['openTask']): boolean {
  const { tasks, finishTaskList } = GlobalData.playerData;
  return !id || finishTaskList.has(id) || (Number(state) === TASK_STATUS.TASK_STATE_ACCEPTED && tasks.has(id));
}

function isWithinTime([start, end]: FeatureRow['opentime']): boolean {
  const now = SvrTimeUtils.svrCurTime / 1000;
  return start === undefined || end === undefined || (now >= start && now < end);
}
