import { isDungeon } from '../../../../src/core/constants/maps.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';

/** Milliseconds after which the result of a player's own fight is shown in any case. */
const MAX_WATCH_MS = 3 * MINUTE;

/**
 * Players who are watching their own fight, with the time since when, and the function that sends the result and pays
 * the rewards.
 */
const hiddenResults = new Map<Role, { from: number; reveal: () => void }>();

export const isWatchingFight = (role: Role): boolean => hiddenResults.has(role);

/**
 * Holds back the result of a fight until the player has watched the fight. A new fight reveals the result of the last
 * one.
 */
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
  // Another battle closes the view of the fight, so the result is revealed.
  if (waiting && (isDungeon(role.place.mapId) || waiting.from <= Date.now() - MAX_WATCH_MS)) revealResult(role);
});
// The view of the fight is closed when the player has left or comes back.
characterEvents.leaves.add('suspense', revealResult);
characterEvents.becomesReady.add('suspense', revealResult);
