import { DAY } from '../../src/core/time/time-display.ts';
import { startOfDate } from '../game/server/days.ts';

/**
 * A game year has 38 days, and the next one follows at once. There is always one large seasonal event:
 *
 *     from day      0        12      21           28          38
 *     large         Spring   Fools   Labour Day   Half Year
 *     small          Valentine  Treasure            New Year
 *     all together           the bell
 */
const YEAR = 38 * DAY;
const FIRST_YEAR_BEGIN = startOfDate(2027, 1, 1);

/**
 * Returns the begin of an event that lasts some days of each game year. If the one of this year is over, the next one
 * counts.
 */
export function nextBegin(begins: number, days: number, ms: number): number {
  const first = FIRST_YEAR_BEGIN + begins * DAY;
  const past = Math.floor((ms - first - days * DAY) / YEAR) + 1;
  return first + past * YEAR;
}
