import { gameDayOf, UTC_OFFSET } from '../../../src/core/time/game-day.ts';
import { DAY } from '../../../src/core/time/time-display.ts';
import { svrTime } from './clock.ts';

/** Days begin when the client says so, and weeks with Sunday. The count of days began on a Thursday. */
export const dayOf = gameDayOf;
export const weekOf = (ms: number): number => Math.floor((dayOf(ms) + 4) / 7);

/** The midnight with which a day begins, by its number. */
const midnightOf = (day: number): number => day * DAY - UTC_OFFSET * 1000;

/** When a date of the calendar begins. */
export const beginOf = (year: number, month: number, day: number): number =>
  midnightOf(Date.UTC(year, month - 1, day) / DAY);

/** When something new begins, by the server's clock. */
export const endOfDay = (ms = svrTime()): number => midnightOf(dayOf(ms) + 1);
export const endOfWeek = (ms = svrTime()): number => midnightOf((weekOf(ms) + 1) * 7 - 4);

/** Passes last so many weeks. */
const SEASON = 4;
export const seasonOf = (ms: number): number => Math.floor(weekOf(ms) / SEASON);
export const endOfSeason = (ms = svrTime()): number => midnightOf((seasonOf(ms) + 1) * SEASON * 7 - 4);
