import { svrTime } from './clock.ts';
import { dayOf, seasonOf, weekOf } from './days.ts';

/** "ever" never ends. */
const periods = { day: dayOf, week: weekOf, season: seasonOf, ever: () => 0 };

/** How often something was had in this period. With the next one it begins anew by itself. */
class Tally {
  private period = 0;
  private sum = 0;

  constructor(private readonly periodOf: (ms: number) => number) {}

  get count(): number {
    return this.period === this.periodOf(svrTime()) ? this.sum : 0;
  }

  set count(count: number) {
    this.period = this.periodOf(svrTime());
    this.sum = count;
  }
}

const tallies = new Map<string | object, Map<string, Tally>>();

/**
 * Counts whatever can be had only so often a day, a week or at all. `whose` is a character, his family or the id of a server:
 *
 *     const revivals = tallyOf('revival', role, 'day');
 *     if (revivals.count >= 5) refuse(USED_UP);
 *     revivals.count++;
 *
 * What is earned doesn't belong into it: nobody could fetch that any more when it begins anew. It stands in a book of its
 * own until the period is settled with `atEndOf`.
 */
export function tallyOf(what: string, whose: string | object, each: keyof typeof periods): Tally {
  const own = tallies.get(whose) ?? new Map<string, Tally>();
  tallies.set(whose, own);
  const key = `${what} ${each}`;
  const tally = own.get(key) ?? new Tally(periods[each]);
  own.set(key, tally);
  return tally;
}
