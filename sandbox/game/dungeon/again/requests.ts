import { MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { runMoments } from '../runs/moments.ts';
import { runOf } from '../runs/runs.ts';
import { type Encore, encoreOf, TOO_EARLY } from './encore.ts';

const NOWHERE = addReason(11256, 'You have left that place.');

function hisEncore(role: Role): Encore {
  const run = runOf(role) ?? refuse(NOWHERE);
  return encoreOf(run);
}

on(MsgId.C2S_346, ({ role }) => hisEncore(role).look(role));
on(MsgId.C2S_347, ({ role }) => hisEncore(role).ask(role, Date.now()));
on(MsgId.C2S_348, ({ role }, { roomId, type }) => hisEncore(role).answer(role, roomId, type === 0));

/** Whether the party could go in once more. Whoever has loaded the page anew is also told of a vote. */
on(MsgId.C2S_350, ({ role }) => {
  const encore = hisEncore(role);
  if (!encore.isOffered) refuse(TOO_EARLY);
  queueMicrotask(() => encore.welcome(role));
});

runMoments.isEmpty.add('again', (run) => {
  // For a raid all gather anew.
  if (run.place.raid) return;
  encoreOf(run).isOffered = true;
  for (const { player } of run.inside) player?.push(MsgId.S2C_350);
});
runMoments.lives.add('again', (run, now) => encoreOf(run).live(now));

/** After a lost connection his screen still shows what he knew before. */
moments.isReady.add('again', (role) => {
  const run = role.player?.canSee ? runOf(role) : undefined;
  if (!run || !encoreOf(run).isOffered) return;
  run.tellBosses(Date.now());
  role.player!.push(MsgId.S2C_350);
  encoreOf(run).welcome(role);
});
