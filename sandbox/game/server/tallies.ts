import { svrTime } from './clock.ts';
import { dayOf, seasonOf, weekOf } from './days.ts';

/** Functions that return the number of the period that contains a time. "ever" is a period without end. */
const periodNumberOf = { day: dayOf, week: weekOf, season: seasonOf, ever: () => 0 };

/** Counter for uses or purchases in the current period. Begins at 0 in each period. */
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
 * Returns a counter for something that is limited per day, per week or for ever. `whose`: a character, the characters
 * of an account, or the id of a server.
 *
 *     const revivals = tallyOf('revival', role, 'day');
 *     if (revivals.count >= 5) refuse(USED_UP);
 *     revivals.count++;
 *
 * Not for rewards that players earn: they would be lost when the next period begins. Keep rewards in a separate record
 * until the period is settled with `atEndOf`.
 */
export function tallyOf(what: string, whose: string | object, each: keyof typeof periodNumberOf): Tally {
  const own = tallies.get(whose) ?? new Map<string, Tally>();
  tallies.set(whose, own);
  const key = `${what} ${each}`;
  const tally = own.get(key) ?? new Tally(periodNumberOf[each]);
  own.set(key, tally);
  return tally;
}
