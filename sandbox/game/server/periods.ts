import { guard } from '../../../src/engine/report.ts';
import { svrTime } from './clock.ts';
import { endOfDay, endOfWeek } from './days.ts';

/** Function that returns the end of the period that contains the time `ms`. */
type EndOf = (ms: number) => number;

const endOfNamed = { day: endOfDay, week: endOfWeek };

interface Period {
  endOf: EndOf;
  /** End of the current period, in milliseconds. */
  end: number;
  settle: (end: number) => void;
}

const periods = new Map<string, Period>();

/**
 * Calls `settle` at the end of each day, week or other period: for a ranking, a season, or today's offers.
 *
 *     atEndOf('week', 'arena', (end) => { rewardTheBest(); beginAnew(); });
 *
 * Each period is settled once, the oldest first, however far the clock jumps. If the clock is set back, nothing is
 * settled again: what players earn then still counts for the running period. So a ranking keeps its own records, and
 * doesn't ask the clock which week it is. Rewards that are due but unclaimed are sent with `sendLeftovers`; what is
 * lost on purpose is listed in `endings.test.ts`, which tests all periods. Anything that outlasts the period, such as a
 * dungeon run, counts for the one in which it began.
 */
export function atEndOf(each: keyof typeof endOfNamed | EndOf, name: string, settle: (end: number) => void): void {
  if (periods.has(name)) throw new Error(`there are two periods named "${name}"`);
  const endOf = typeof each === 'string' ? endOfNamed[each] : each;
  periods.set(name, { endOf, end: endOf(svrTime()), settle });
}

const NEVER = Number.MAX_SAFE_INTEGER;

/** Returns the end of a period that isn't repeated. */
export const endingOnceAt =
  (end: number): EndOf =>
  (ms) =>
    ms < end ? end : NEVER;

/** Calls `settle` once, at `end`. Another call with the same name replaces the end. */
export function endAt(end: number, name: string, settle: () => void): void {
  const settleLast = () => {
    periods.delete(name);
    settle();
  };
  periods.set(name, { endOf: () => NEVER, end, settle: settleLast });
}

/** Names of all periods that are settled at their end. */
export const periodNames = (): string[] => [...periods.keys()];

/**
 * Sorts periods by their end. If two periods end in the same moment, the shorter one comes first, so that a week still
 * counts for the season that ends with it.
 */
const byEnd = (a: Period, b: Period): number => a.end - b.end || a.endOf(a.end) - b.endOf(b.end);

/**
 * Settles all periods that are over. Called before each answer and each step of the world, so that players never see
 * the state of an old period.
 */
export function settlePeriods(): void {
  const now = svrTime();
  for (;;) {
    const over = [...periods].filter(([, { end }]) => end <= now);
    const next = over.sort(([, a], [, b]) => byEnd(a, b))[0];
    if (!next) return;
    const [name, period] = next;
    const { end } = period;
    period.end = period.endOf(end);
    guard(name, () => period.settle(end));
  }
}
