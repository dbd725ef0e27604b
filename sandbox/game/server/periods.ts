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
 * which week it is.
 */
export function atEndOf(each: keyof typeof lengths | EndOf, name: string, settle: (end: number) => void): void {
  if (periods.has(name)) throw new Error(`"${name}" is settled twice`);
  const endOf = typeof each === 'string' ? lengths[each] : each;
  periods.set(name, { endOf, end: endOf(svrTime()), settle });
}

/** Of what ends in the same moment the shorter comes first: the week still counts for the season that ends with it. */
const byEnd = (a: Period, b: Period): number => a.end - b.end || a.endOf(a.end) - b.endOf(b.end);

/** Before anybody is answered, so that nobody finds what should be over. */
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
