/*
 * Runs GM orders that arrive over the game connection and pushes the resulting messages to the
 * player, in order. It also adds commands that act on the connection itself.
 */
import { MsgId } from '../../../src/net/message-proto.ts';
import { addGmCommand, isGmCommand, runGmCommand } from './gm-commands.ts';
import { on } from './handlers.ts';
import { addReason, refuse } from './refusals.ts';

const UNKNOWN = addReason(10012, 'There is no such order.');

on(MsgId.C2S_9, (player, { str }) => {
  // Players without GM rights get no answer, not even a refusal.
  if (player.role.record.gm <= 0) return;
  if (!isGmCommand(str)) refuse(UNKNOWN);
  for (const { id, body } of runGmCommand(str, player.role)) player.pushAny(id, body);
});

addGmCommand({ cmd: 'kick', name: 'Lose the connection', desc: '"forget": log in anew' }, ([how], { player }) => {
  player?.kick(how === 'forget');
  return [];
});

addGmCommand(
  { cmd: 'delay', name: 'Slow server', desc: 'By how many milliseconds, and by how many more at times' },
  ([ms, jitter], { player }) => {
    // Missing or unreadable numbers become 0, so "delay" alone ends the slowness.
    if (player) Object.assign(player, { delay: Number(ms) || 0, jitter: Number(jitter) || 0 });
    return [];
  },
);

// Commas separate an order's words and also occur in JSON, so the pieces are joined with commas
// again. Without a body, an empty object is sent.
addGmCommand({ cmd: 'push', name: 'Any message', desc: 'Its number, then its body as JSON' }, ([number, ...json]) => [
  { id: Number(number), body: JSON.parse(json.join(',') || '{}') },
]);
