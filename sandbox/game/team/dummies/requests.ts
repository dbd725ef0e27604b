/*
 * Lets a player enter the training ground, start and end fights there and ask for its state.
 * Entering turns the partners from trainingTeamOf into the fellows of a new TrainingRun. The later
 * requests find that run again through runOf, so they depend on it being the character's current
 * run.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { YARD } from '../../../tables/dummies.ts';
import { functions } from '../../../tables/unlocking.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { restoreHealth } from '../../characters/strength.ts';
import { runOf, soloParty, startFreeRun } from '../../dungeon/runs/runs.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { trainingTeamOf } from './dummy-team.ts';
import { TrainingRun } from './training-run.ts';

const TOO_EARLY = addReason(11183, "Training dummies aren't unlocked yet.");
const FALLEN = addReason(11186, 'Revive your character first.');
const ELSEWHERE = addReason(11187, 'Leave your dungeon first.');
const NOT_THERE = addReason(11188, 'There is no such dummy here.');

const [MIN_LEVEL] = functions.find(({ id }) => id === 'so_muzhuang')!.openPars as [number];

/**
 * A character may be in another kind of dungeon, which counts here as no training.
 */
const trainingOf = (role: Role): TrainingRun | undefined => {
  const run = runOf(role);
  return run instanceof TrainingRun ? run : undefined;
};
const requireTraining = (role: Role): TrainingRun => trainingOf(role) ?? refuse(NOT_THERE);

on(MsgId.C2S_1075, ({ role }, { str: mapId }) => {
  if (mapId !== YARD.id) refuse(NOT_THERE);
  if (role.record.lv < MIN_LEVEL) refuse(TOO_EARLY);
  if (playedCharacters.get(role)?.isDead) refuse(FALLEN);
  if (runOf(role)) refuse(ELSEWHERE);
  // A list of its own, so partners who are added or removed later don't change it.
  const fellows = [...trainingTeamOf(role).values()];
  for (const fellow of fellows) restoreHealth(fellow.role);
  // The same moment sets the end of the run and goes into the first description, so the players
  // are told the full 30 minutes.
  const now = Date.now();
  const yard = startFreeRun(
    { ...soloParty(role, mapId), fellows },
    (party) => new TrainingRun(party, now),
  ) as TrainingRun;
  for (const { player } of yard.inside) player?.push(MsgId.S2C_1079, yard.describe(now));
});

on(MsgId.C2S_1076, ({ role }, { str: id }) => {
  // startFight ends a running fight and sends the new state itself, so only an unknown id needs
  // handling here.
  if (!requireTraining(role).startFight(id, Date.now())) refuse(NOT_THERE);
});

/** Ends the fight against a dummy, whatever dummy the client names: only one fight runs at a time. */
on(MsgId.C2S_1077, ({ role }) => {
  const yard = requireTraining(role);
  // Has to come before sendState, which then reports an empty mzId. stopFight itself tells the
  // players nothing.
  yard.stopFight();
  yard.sendState(Date.now());
});

on(MsgId.C2S_1078, ({ role }) => requireTraining(role).describe(Date.now()));

/** Sends the state of the training again after a lost connection. */
characterEvents.becomesReady.add('yard', (role) => trainingOf(role)?.sendState(Date.now()));
