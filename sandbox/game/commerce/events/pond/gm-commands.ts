/*
 * Adds a command that gives a player fishing points by the same route as a finished cast, so
 * ranking and news follow.
 */
import { addGmCommand } from '../../../server/gm-commands.ts';
import type { Player } from '../../../server/player.ts';
import { anglerOf } from './angler.ts';

const desc = 'Points, as if he had caught them';
addGmCommand({ cmd: 'fish', name: 'Fish', desc }, ([points], { player }) => {
  const role = (player as Player | undefined)?.role;
  if (!role) return [];
  const angler = anglerOf(role);
  // Missing, unreadable or negative input counts as 0, and 12.7 becomes 12.
  angler.addPoints(role, Math.max(0, Math.floor(Number(points) || 0)));
  angler.sendState(role);
  return [];
});
