import { isDungeon } from '../../../../src/core/constants/maps.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { characterEvents } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';

/** Milliseconds after which a player must have seen how his fight ends. */
const MAX_WATCH_MS = 3 * MINUTE;

/** Players who are watching their own fight: since when, and what tells them the result and pays them. */
const hiddenResults = new Map<Role, { from: number; reveal: () => void }>();

export const isWatchingFight = (role: Role): boolean => hiddenResults.has(role);

/** Holds back the result of a fight until the player has seen it. A new fight reveals the one before. */
export function hideResult(role: Role, reveal: () => void): void {
  revealResult(role);
  hiddenResults.set(role, { from: Date.now(), reveal });
}

export function revealResult(role: Role): void {
  const waiting = hiddenResults.get(role);
  hiddenResults.delete(role);
  waiting?.reveal();
}

characterEvents.ticks.add('suspense', (role) => {
  const waiting = hiddenResults.get(role);
  // Another battle has called the character meanwhile, which closes the fight's view.
  if (waiting && (isDungeon(role.place.mapId) || waiting.from <= Date.now() - MAX_WATCH_MS)) revealResult(role);
});
// The player is gone, or has come back without the fight's view.
characterEvents.leaves.add('suspense', revealResult);
characterEvents.becomesReady.add('suspense', revealResult);
