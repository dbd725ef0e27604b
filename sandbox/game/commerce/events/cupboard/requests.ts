import { readMoves } from '../../../../../src/commerce/events/cupboard/rules.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { characterEvents } from '../../../characters/events.ts';
import { addGmCommand } from '../../../server/gm-commands.ts';
import { on } from '../../../server/handlers.ts';
import { atEndOf } from '../../../server/periods.ts';
import type { Player } from '../../../server/player.ts';
import { charactersInPlay } from '../../../social/simulated-players.ts';
import { hasFreeTry as freeGames, Game } from '../cycle/cycle.ts';
import { cupboardOf, freeTries } from './cupboard.ts';
import { ranking } from './ranking.ts';

const [GIVE_UP, BEGIN] = [0, 1];

/** Sends the state of the game after the answer to the request. */
const sendStateSoon = ({ role }: Player): void => queueMicrotask(() => cupboardOf(role).sendState(role));

on(MsgId.C2S_663, (player, { it }) => {
  const { role } = player;
  if (it === BEGIN) cupboardOf(role).startGame(role);
  if (it === GIVE_UP) cupboardOf(role).giveUp();
  sendStateSoon(player);
});

on(MsgId.C2S_664, (player, { str }) => {
  const { role } = player;
  cupboardOf(role).finish(role, readMoves(str));
  sendStateSoon(player);
});

on(MsgId.C2S_662, ({ role }) => ({
  rankplayer: ranking.list(),
  diaoyuRank: ranking.placeOf(role),
  diaoyuSorce: ranking.best(role) ?? 0,
}));

// Also sent after a lost connection, as the time has gone on.
characterEvents.becomesReady.add('cupboard', (role) => cupboardOf(role).sendState(role));
// Sends the new state at the end of a day, as the ranking is empty again.
atEndOf('day', 'cupboards', () => {
  for (const role of charactersInPlay()) cupboardOf(role).sendState(role);
});
freeGames.set(Game.TIDYING, (role) => freeTries(role) > 0);

const desc = 'Seconds, as if he had tidied a cupboard in them';
addGmCommand({ cmd: 'tidy', name: 'Tidy', desc }, ([seconds], { player }) => {
  const role = (player as Player | undefined)?.role;
  const ms = Math.round(Number(seconds) * 1000);
  if (!role || !(ms > 0)) return [];
  cupboardOf(role).addTime(role, ms);
  cupboardOf(role).sendState(role);
  return [];
});
