import { svrTime } from './clock.ts';
import { dayOf, seasonOf, weekOf } from './days.ts';

/** Functions that return the number of the period in which a time lies. "ever" is one that never ends. */
const periodNumberOf = { day: dayOf, week: weekOf, season: seasonOf, ever: () => 0 };

/** Counts how often something was used or bought in the running period. The count begins at 0 with each new one. */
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
 * Counter for whatever is limited per day, per week or for ever. `whose` is a character, his family or the id of a
 * server:
 *
 *     const revivals = tallyOf('revival', role, 'day');
 *     if (revivals.count >= 5) refuse(USED_UP);
 *     revivals.count++;
 *
 * Not for rewards that players earn: they would be lost when the counter begins anew. Keep those in a record of their
 * own until the period is settled with `atEndOf`.
 */
export function tallyOf(what: string, whose: string | object, each: keyof typeof periodNumberOf): Tally {
  const own = tallies.get(whose) ?? new Map<string, Tally>();
  tallies.set(whose, own);
  const key = `${what} ${each}`;
  const tally = own.get(key) ?? new Tally(periodNumberOf[each]);
  own.set(key, tally);
  return tally;
}
