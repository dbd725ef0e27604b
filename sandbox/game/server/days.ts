import { gameDayOf, UTC_OFFSET } from '../../../src/core/time/game-day.ts';
import { DAY } from '../../../src/core/time/time-display.ts';
import { svrTime } from './clock.ts';

/**
 * Returns the number of the game day, and of the week, that contains a time. Days begin at the same hour as in the
 * client; weeks begin on Sunday (day 0 was a Thursday).
 */
export const dayOf = gameDayOf;
export const weekOf = (ms: number): number => Math.floor((dayOf(ms) + 4) / 7);

/** Returns the time in milliseconds at which a game day begins, by the day's number. */
const midnightOf = (day: number): number => day * DAY - UTC_OFFSET * 1000;

/** Returns the time in milliseconds at which a calendar date begins. */
export const startOfDate = (year: number, month: number, day: number): number =>
  midnightOf(Date.UTC(year, month - 1, day) / DAY);

/** Return the next end of a day, week or season after `ms`, in milliseconds. */
export const endOfDay = (ms = svrTime()): number => midnightOf(dayOf(ms) + 1);
export const endOfWeek = (ms = svrTime()): number => midnightOf((weekOf(ms) + 1) * 7 - 4);

/** Length of a season in weeks, for example of the battle pass. */
const SEASON_WEEKS = 4;
export const seasonOf = (ms: number): number => Math.floor(weekOf(ms) / SEASON_WEEKS);
export const endOfSeason = (ms = svrTime()): number => midnightOf((seasonOf(ms) + 1) * SEASON_WEEKS * 7 - 4);
