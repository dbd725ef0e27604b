import { MsgId } from '../../../../src/net/message-proto.ts';
import { YARD } from '../../../tables/dummies.ts';
import { functions } from '../../../tables/unlocking.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { restore } from '../../characters/strength.ts';
import { alone, enter, runOf } from '../../dungeon/runs/runs.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { visitors } from '../../world/visitors.ts';
import { teamOf } from './dummy-team.ts';
import { Yard } from './yard.ts';

const TOO_EARLY = addReason(11183, "Training dummies aren't unlocked yet.");
const FALLEN = addReason(11186, 'Revive your character first.');
const ELSEWHERE = addReason(11187, 'Leave your dungeon first.');
const NOT_THERE = addReason(11188, 'There is no such dummy here.');

const [OPENS] = functions.find(({ id }) => id === 'so_muzhuang')!.openPars as [number];

const yardOf = (role: Role): Yard | undefined => {
  const run = runOf(role);
  return run instanceof Yard ? run : undefined;
};
const hisYard = (role: Role): Yard => yardOf(role) ?? refuse(NOT_THERE);

on(MsgId.C2S_1075, ({ role }, { str: mapId }) => {
  if (mapId !== YARD.id) refuse(NOT_THERE);
  if (role.record.lv < OPENS) refuse(TOO_EARLY);
  if (visitors.get(role)?.isDead) refuse(FALLEN);
  if (runOf(role)) refuse(ELSEWHERE);
  const fellows = [...teamOf(role).values()];
  for (const fellow of fellows) restore(fellow.role);
  const now = Date.now();
  const yard = enter({ ...alone(role, mapId), fellows }, (party) => new Yard(party, now)) as Yard;
  for (const { player } of yard.inside) player?.push(MsgId.S2C_1079, yard.describe(now));
});

on(MsgId.C2S_1076, ({ role }, { str: id }) => {
  if (!hisYard(role).begin(id, Date.now())) refuse(NOT_THERE);
});

/** Whichever of them he names: there is one fight at a time. */
on(MsgId.C2S_1077, ({ role }) => {
  const yard = hisYard(role);
  yard.stop();
  yard.tell(Date.now());
});

on(MsgId.C2S_1078, ({ role }) => hisYard(role).describe(Date.now()));

/** After a lost connection he may have missed how it stands. */
moments.isReady.add('yard', (role) => yardOf(role)?.tell(Date.now()));
