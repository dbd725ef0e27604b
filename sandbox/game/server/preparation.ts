import { players } from './player.ts';

/**
 * Functions that prepare data before a player needs them. Each call prepares one thing, and returns whether there was
 * anything left to prepare.
 */
export const preparationSteps: (() => boolean)[] = [];

const PREPARATION_INTERVAL_MS = 25;

/** Prepares data in the background while a player is connected, until nothing is left. */
export function startPreparing(): void {
  const work = setInterval(() => {
    if (players.size && !preparationSteps.some((makeNext) => makeNext())) clearInterval(work);
  }, PREPARATION_INTERVAL_MS).unref();
}
