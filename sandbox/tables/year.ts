import { DAY } from '../../src/core/time/time-display.ts';
import { beginOf } from '../game/server/days.ts';

/**
 * Years are short here, one follows the other, and each day has its large feast:
 *
 *     from day      0        12      21           28          38
 *     large         Spring   Fools   Labour Day   Half Year
 *     small          Valentine  Treasure            New Year
 *     all together           the bell
 */
const YEAR = 38 * DAY;
const FIRST = beginOf(2027, 1, 1);

/** When it begins that lasts some days of each year. Of what is over by then the next one counts. */
export function nextTime(begins: number, days: number, ms: number): number {
  const first = FIRST + begins * DAY;
  const past = Math.floor((ms - first - days * DAY) / YEAR) + 1;
  return first + past * YEAR;
}
