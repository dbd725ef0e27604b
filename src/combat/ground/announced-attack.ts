import { SvrTimeUtils } from '../../core/time/svr-time-utils';

/** Milliseconds added to the time of a warning, since the attack may arrive late. */
const MAX_LATENCY_MS = 500;

let attackUntil = 0;

/** Notes that players were warned of an attack that lands in `ms` milliseconds. */
export function announceAttack(ms: number): void {
  attackUntil = Math.max(attackUntil, SvrTimeUtils.clientTime + ms + MAX_LATENCY_MS);
}

/**
 * Whether an attack that players were warned of is still to come. A character who has stepped aside should stay there
 * until then.
 */
export const isAttackAnnounced = (): boolean => SvrTimeUtils.clientTime < attackUntil;
