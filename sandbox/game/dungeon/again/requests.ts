import { MsgId } from '../../../../src/net/message-proto.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { runEvents } from '../runs/events.ts';
import { runOf } from '../runs/runs.ts';
import { type Encore, encoreOf, TOO_EARLY } from './encore.ts';

const HAS_LEFT = addReason(11256, 'You have left that place.');

function currentEncore(role: Role): Encore {
  const run = runOf(role) ?? refuse(HAS_LEFT);
  return encoreOf(run);
}

on(MsgId.C2S_346, ({ role }) => currentEncore(role).previewParty(role));
on(MsgId.C2S_347, ({ role }) => currentEncore(role).startVote(role, Date.now()));
on(MsgId.C2S_348, ({ role }, { roomId, type }) => currentEncore(role).answer(role, roomId, type === 0));

/** Whether the team can go in again. A player who has reloaded the page is also sent a running vote. */
on(MsgId.C2S_350, ({ role }) => {
  const encore = currentEncore(role);
  if (!encore.isOffered) refuse(TOO_EARLY);
  queueMicrotask(() => encore.welcome(role));
});

runEvents.allLootTaken.add('again', (run) => {
  // Raids can't be repeated this way: all teams have to meet in the lobby again.
  if (run.place.raid) return;
  encoreOf(run).isOffered = true;
  for (const { player } of run.inside) player?.push(MsgId.S2C_350);
});
runEvents.ticks.add('again', (run, now) => encoreOf(run).live(now));

/** Sends the state again after a lost connection, as the client still shows the old state. */
characterEvents.becomesReady.add('again', (role) => {
  const run = role.player?.showsCharacter ? runOf(role) : undefined;
  if (!run || !encoreOf(run).isOffered) return;
  run.sendBosses(Date.now());
  role.player!.push(MsgId.S2C_350);
  encoreOf(run).welcome(role);
});
