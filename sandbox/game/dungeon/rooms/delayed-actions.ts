import { randomBelow } from '../../items/random.ts';

/** Shortest and longest delay in milliseconds. */
export type DelayRange = readonly [from: number, to: number];

/** Delays the actions of simulated players: an action is due when there has been a reason for some random time. */
export class DelayedActions {
  private readonly dueTimes = new Map<string, number>();

  /** Returns whether the action is due now. */
  isDue(what: string, hasReason: boolean, now: number, [from, to]: DelayRange): boolean {
    const due = this.dueTimes.get(what) ?? now + from + randomBelow(to - from);
    if (hasReason && now < due) this.dueTimes.set(what, due);
    else this.dueTimes.delete(what);
    return hasReason && now >= due;
  }
}
