import { TASK_STATUS } from '../../../src/core/record/quests.ts';
import type { PartialAnswerBody } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import { type ConditionParameters, conditions, progressOf } from './conditions.ts';

/** Columns that all tables with tasks have. */
interface TaskRow {
  id: string;
  finishCondition: string;
  finishConditionPars: ConditionParameters;
}

/** Progress of a character in a quest or another task. */
export class TaskProgress<Row extends TaskRow = TaskRow> {
  private times = 0;
  /** Actions that have counted already, for conditions that count each action only once. */
  private readonly deeds = new Set<string>();
  private readonly before: ReturnType<typeof progressOf>;
  /** Whether a GM command has completed the task: nothing more has to be done or handed in. */
  private isCompletedByCommand = false;
  private lastSent: string;

  constructor(
    readonly row: Row,
    private readonly role: Role,
    /** Time at which the task expires; 0: never. */
    readonly end = 0,
  ) {
    this.before = progressOf(role);
    // The answer to accepting the task already contains this state.
    this.lastSent = `${this.isDone} 0`;
  }

  /** Condition of the task; undefined if the quest only has to be handed in. */
  private get condition() {
    return conditions[this.row.finishCondition];
  }

  private get need(): number {
    return this.condition ? Number(this.row.finishConditionPars[this.condition.need]) : 0;
  }

  private get count(): number {
    if (this.isCompletedByCommand) return this.need;
    const count = this.condition?.measure?.(this.role, this.row.finishConditionPars, this.before) ?? this.times;
    return Math.max(0, Math.min(count, this.need));
  }

  get isDone(): boolean {
    return this.count >= this.need;
  }

  /** Counts an action if the task requires it. */
  countDeed(deed: string): void {
    const wanted = this.condition?.deed?.(this.row.finishConditionPars);
    if (wanted !== deed && !deed.startsWith(`${wanted} `)) return;
    if (!this.condition?.isOnceEach || !this.deeds.has(deed)) this.times++;
    this.deeds.add(deed);
  }

  /** Returns a copy with the same progress for the same task of the other faction. */
  copyFor(row: Row): TaskProgress<Row> {
    const twin = new TaskProgress(row, this.role, this.end);
    twin.times = this.times;
    twin.isCompletedByCommand = this.isCompletedByCommand;
    return twin;
  }

  completeByCommand(): void {
    this.isCompletedByCommand = true;
  }

  takePayment(): void {
    if (!this.isCompletedByCommand) this.condition?.pay?.(this.role, this.row.finishConditionPars);
  }

  restAt(now: number): number {
    return this.end && Math.max(1, this.end - now);
  }

  describe(now: number) {
    const status = this.isDone ? TASK_STATUS.TASK_STATE_COMPLETE : TASK_STATUS.TASK_STATE_ACCEPTED;
    const list = this.condition ? [{ it1: 0, it2: this.count }] : [];
    return { id: this.row.id, status, list, limit: this.restAt(now) } satisfies PartialAnswerBody<423>;
  }

  /** Whether the progress has changed since the last call. */
  checkChanged(): boolean {
    const before = this.lastSent;
    this.lastSent = `${this.isDone} ${this.count}`;
    return before !== this.lastSent;
  }
}
