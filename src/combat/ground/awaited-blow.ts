import { SvrTimeUtils } from '../../core/time/svr-time-utils';

/** Milliseconds between a full warning and the blow, as late as it may be heard of. */
const LATE = 500;

let until = 0;

/** All are warned of a blow that falls in so many milliseconds. */
export function awaitBlow(ms: number): void {
  until = Math.max(until, SvrTimeUtils.clientTime + ms + LATE);
}

/** Whoever steps aside now wants to stay there. */
export const isBlowAwaited = (): boolean => SvrTimeUtils.clientTime < until;
