import { isDungeon } from '../../../../src/core/constants/maps.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';

/** After so long somebody has seen how his fight ends. */
const PATIENCE = 3 * MINUTE;

/** Who looks on at his own fight, since when, and what he is told and paid when he has seen how it ends. */
const untold = new Map<Role, { from: number; reveal: () => void }>();

export const isInSuspense = (role: Role): boolean => untold.has(role);

/** Another fight ends the wait for the one before. */
export function keepInSuspense(role: Role, reveal: () => void): void {
  endSuspense(role);
  untold.set(role, { from: Date.now(), reveal });
}

export function endSuspense(role: Role): void {
  const waiting = untold.get(role);
  untold.delete(role);
  waiting?.reveal();
}

moments.lives.add('suspense', (role) => {
  const waiting = untold.get(role);
  // A battle that has called him meanwhile has closed the ring.
  if (waiting && (isDungeon(role.place.mapId) || waiting.from <= Date.now() - PATIENCE)) endSuspense(role);
});
// He doesn't look on any more, or not from where he was.
moments.leaves.add('suspense', endSuspense);
moments.isReady.add('suspense', endSuspense);
