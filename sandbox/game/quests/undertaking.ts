import { TASK_STATUS } from '../../../src/core/record/quests.ts';
import type { AnswerGiven } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import { conditions, type Pars, standingOf } from './conditions.ts';

/** What has to be done for a row of some table. */
interface Work {
  id: string;
  finishCondition: string;
  finishConditionPars: Pars;
}

/** Something that somebody has set out to do, such as a quest, and how far he is. */
export class Undertaking<Row extends Work = Work> {
  private times = 0;
  /** What counts only once each. */
  private readonly deeds = new Set<string>();
  private readonly before: ReturnType<typeof standingOf>;
  /** He needs to do nothing more for it. */
  private isExcused = false;
  private told: string;

  constructor(
    readonly row: Row,
    private readonly role: Role,
    /** When his time for it is over; 0: never. */
    readonly end = 0,
  ) {
    this.before = standingOf(role);
    // The answer to his taking it says no more than that.
    this.told = `${this.isDone} 0`;
  }

  /** Nothing, when he only has to deliver something. */
  private get condition() {
    return conditions[this.row.finishCondition];
  }

  private get need(): number {
    return this.condition ? Number(this.row.finishConditionPars[this.condition.need]) : 0;
  }

  private get count(): number {
    if (this.isExcused) return this.need;
    const count = this.condition?.measure?.(this.role, this.row.finishConditionPars, this.before) ?? this.times;
    return Math.max(0, Math.min(count, this.need));
  }

  get isDone(): boolean {
    return this.count >= this.need;
  }

  /** He has done something. */
  hear(deed: string): void {
    const wanted = this.condition?.deed?.(this.row.finishConditionPars);
    if (wanted !== deed && !deed.startsWith(`${wanted} `)) return;
    if (!this.condition?.isOnceEach || !this.deeds.has(deed)) this.times++;
    this.deeds.add(deed);
  }

  /** The same work in another place: what he has done counts there too. */
  turnTo(row: Row): Undertaking<Row> {
    const twin = new Undertaking(row, this.role, this.end);
    Object.assign(twin, { times: this.times, isExcused: this.isExcused });
    return twin;
  }

  excuse(): void {
    this.isExcused = true;
  }

  pay(): void {
    if (!this.isExcused) this.condition?.pay?.(this.role, this.row.finishConditionPars);
  }

  restAt(now: number): number {
    return this.end && Math.max(1, this.end - now);
  }

  describe(now: number) {
    const status = this.isDone ? TASK_STATUS.TASK_STATE_COMPLETE : TASK_STATUS.TASK_STATE_ACCEPTED;
    const list = this.condition ? [{ it1: 0, it2: this.count }] : [];
    return { id: this.row.id, status, list, limit: this.restAt(now) } satisfies AnswerGiven<423>;
  }

  /** Whether it has changed since the last time. */
  takeNews(): boolean {
    const before = this.told;
    this.told = `${this.isDone} ${this.count}`;
    return before !== this.told;
  }
}
