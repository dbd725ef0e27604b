import { players } from './player.ts';

/**
 * Functions that each prepare one thing before a player asks for it. Each returns whether there was anything left to
 * prepare.
 */
export const preparationSteps: (() => boolean)[] = [];

const PREPARATION_INTERVAL_MS = 25;

/** Starts to prepare things in the background as soon as a player is connected, and stops when nothing is left. */
export function startPreparing(): void {
  const work = setInterval(() => {
    if (players.size && !preparationSteps.some((makeNext) => makeNext())) clearInterval(work);
  }, PREPARATION_INTERVAL_MS).unref();
}
