import { MsgId } from '../../../../src/net/message-proto.ts';
import { arenaRules } from '../../../tables/arenas.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { type Arena, cross, local } from './arena.ts';
import { type Contestant, powerOf } from './contestant.ts';
import { describeSide, listSingles, listTeams } from './describe.ts';
import { entrantOf } from './fighting.ts';
import { opponentsFor } from './opponents.ts';
import { teamsFor } from './teams.ts';

const LISTED = 100;
/** These stand on the steps. */
const BEST = 3;

/** How he stands, or his team. */
function standingOf(arena: Arena, role: Role) {
  const entry = arena.entryOf(role);
  const fighters = entry.has(role) ? entry.fighters : [];
  return {
    myRank: (fighters.length && arena.ranking().indexOf(entry) + 1) || -1,
    myScore: fighters.length && entry.points,
    zhanliSum: powerOf({ fighters }),
  };
}

const describe = (best: readonly Contestant[]) => best.map((one, i) => describeSide(one, i + 1, i < BEST));

/** `it1` 1: others than before, for money. */
function opponentsOf(arena: Arena, role: Role, wish: number) {
  const entry = entrantOf(arena, role);
  const ranking = arena.ranking();
  if (wish === 1) bagsOf(role).change((draft) => draft.spend(role, goods.boundGold, arenaRules.refreshTzUser));
  if (wish === 1 || !entry.opponents?.every((one) => ranking.includes(one)))
    entry.opponents = opponentsFor(arena, entry);
  return entry.opponents.map((one) => describeSide(one, ranking.indexOf(one) + 1));
}

const ofSingle = (role: Role) => {
  const { myRank, myScore } = standingOf(local, role);
  return { myRank, myScore };
};

on(MsgId.C2S_631, ({ role }) => listSingles(describe(local.ranking().slice(0, LISTED)), ofSingle(role)));
on(MsgId.C2S_961, ({ role }) => listTeams(describe(teamsFor(role)), standingOf(cross, role)));
on(MsgId.C2S_634, ({ role }, { it1 }) => listSingles(opponentsOf(local, role, it1), ofSingle(role)));
on(MsgId.C2S_964, ({ role }, { it1 }) => listTeams(opponentsOf(cross, role, it1), standingOf(cross, role)));
