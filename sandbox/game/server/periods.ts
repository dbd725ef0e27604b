import { guard } from '../../../src/engine/report.ts';
import { svrTime } from './clock.ts';
import { endOfDay, endOfWeek } from './days.ts';

/** When the period ends in which a moment lies. */
type EndOf = (ms: number) => number;

const lengths = { day: endOfDay, week: endOfWeek };

interface Period {
  endOf: EndOf;
  /** Of the one that runs. */
  end: number;
  settle: (end: number) => void;
}

const periods = new Map<string, Period>();

/**
 * Settles whatever ends: a ranking, a season, what is on offer today.
 *
 *     atEndOf('week', 'arena', (end) => { rewardTheBest(); beginAnew(); });
 *
 * Each period is settled once, the oldest first, however far the clock jumps. Set back, it settles nothing again: what
 * is gathered by then belongs to the period that still runs. So a ranking keeps its own book, and doesn't ask the clock
 * which week it is. What is due by then and was never fetched goes out with `sendLeftovers`; what is lost on purpose
 * stands in `endings.test.ts`, which tries them all. Whatever goes on longer, such as a run, counts for the period in
 * which it began: it keeps the book of that one.
 */
export function atEndOf(each: keyof typeof lengths | EndOf, name: string, settle: (end: number) => void): void {
  if (periods.has(name)) throw new Error(`"${name}" is settled twice`);
  const endOf = typeof each === 'string' ? lengths[each] : each;
  periods.set(name, { endOf, end: endOf(svrTime()), settle });
}

const NEVER = Number.MAX_SAFE_INTEGER;

/** For what doesn't begin anew. */
export const once =
  (end: number): EndOf =>
  (ms) =>
    ms < end ? end : NEVER;

/** Settles something that has just begun, once. Begun anew before, it ends only then. */
export function endAt(end: number, name: string, settle: () => void): void {
  const settleLast = () => {
    periods.delete(name);
    settle();
  };
  periods.set(name, { endOf: () => NEVER, end, settle: settleLast });
}

/** Of all that end. */
export const periodNames = (): string[] => [...periods.keys()];

/** Of what ends in the same moment the shorter comes first: the week still counts for the season that ends with it. */
const byEnd = (a: Period, b: Period): number => a.end - b.end || a.endOf(a.end) - b.endOf(b.end);

/** Before anybody is answered and before the world goes on, so that nobody finds what should be over. */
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
