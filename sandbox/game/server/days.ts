import { gameDayOf, UTC_OFFSET } from '../../../src/core/time/game-day.ts';
import { DAY } from '../../../src/core/time/time-display.ts';
import { svrTime } from './clock.ts';

/**
 * Number of the game day and of the week in which a time lies. Days begin when they do in the client, weeks on Sunday
 * (day 0 was a Thursday).
 */
export const dayOf = gameDayOf;
export const weekOf = (ms: number): number => Math.floor((dayOf(ms) + 4) / 7);

/** Time in milliseconds at which a game day begins, by its number. */
const midnightOf = (day: number): number => day * DAY - UTC_OFFSET * 1000;

/** Time in milliseconds at which a calendar date begins. */
export const startOfDate = (year: number, month: number, day: number): number =>
  midnightOf(Date.UTC(year, month - 1, day) / DAY);

/** The next end of a day, week or season after `ms`, in milliseconds. */
export const endOfDay = (ms = svrTime()): number => midnightOf(dayOf(ms) + 1);
export const endOfWeek = (ms = svrTime()): number => midnightOf((weekOf(ms) + 1) * 7 - 4);

/** Length of a season (of the battle pass, say) in weeks. */
const SEASON_WEEKS = 4;
export const seasonOf = (ms: number): number => Math.floor(weekOf(ms) / SEASON_WEEKS);
export const endOfSeason = (ms = svrTime()): number => midnightOf((seasonOf(ms) + 1) * SEASON_WEEKS * 7 - 4);
