import { svrTime } from './clock.ts';

const DAY = 86_400_000;

const zone = (ms: number): number => new Date(ms).getTimezoneOffset() * 60_000;

/** Days begin at midnight, weeks on Monday. */
export const dayOf = (ms: number): number => Math.floor((ms - zone(ms)) / DAY);
export const weekOf = (ms: number): number => Math.floor((dayOf(ms) + 3) / 7);

/** When something new begins, by the server's clock. */
export const endOfDay = (ms = svrTime()): number => (dayOf(ms) + 1) * DAY + zone(ms);
export const endOfWeek = (ms = svrTime()): number => ((weekOf(ms) + 1) * 7 - 3) * DAY + zone(ms);
