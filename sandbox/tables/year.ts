import { DAY } from '../../src/core/time/time-display.ts';
import { beginOf, dayOf, endOfDay } from '../game/server/days.ts';

/**
 * Years are short here, and each day has its large feast:
 *
 *     from day      0        12      21         28          38
 *     large         Spring   Fools   May Fair   Half Year
 *     small           Roses   Treasure            New Year
 *     all together           the bell
 */
const YEAR = 38;
const today = dayOf(Date.now()) - dayOf(beginOf(2027, 1, 1));
const dayOfYear = ((today % YEAR) + YEAR) % YEAR;
const midnight = endOfDay(Date.now()) - DAY;

/** When it begins that lasts some days of each year: what is over as the server starts comes next year. */
export function nextTime(begins: number, days: number): number {
  const until = begins - dayOfYear;
  return midnight + (until + days > 0 ? until : until + YEAR) * DAY;
}
