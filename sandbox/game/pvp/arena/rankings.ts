import { MsgId } from '../../../../src/net/message-proto.ts';
import { arenaRules } from '../../../tables/arenas.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { type Arena, cross, local } from './arena.ts';
import { type Contestant, powerOf } from './contestant.ts';
import { describeSide, describeSingleRanking, describeTeamRanking } from './describe.ts';
import { requireEntry } from './fighting.ts';
import { opponentsFor } from './opponents.ts';
import { teamRankingFor } from './teams.ts';

const RANKING_LENGTH = 100;
/** Number of the best contestants whom the client shows as figures, and whose gear is sent. */
const PODIUM_SIZE = 3;

/** Returns rank, points and power of the character, or of the character's team. */
function ownStandingOf(arena: Arena, role: Role) {
  const entry = arena.entryOf(role);
  const fighters = entry.has(role) ? entry.fighters : [];
  return {
    myRank: (fighters.length && arena.ranking().indexOf(entry) + 1) || -1,
    myScore: fighters.length && entry.points,
    zhanliSum: powerOf({ fighters }),
  };
}

const describeBest = (best: readonly Contestant[]) => best.map((one, i) => describeSide(one, i + 1, i < PODIUM_SIZE));

/** Returns the opponents from whom the player can choose. With `wish` 1 the player pays for a new list. */
function opponentsOf(arena: Arena, role: Role, wish: number) {
  const entry = requireEntry(arena, role);
  const ranking = arena.ranking();
  if (wish === 1) bagsOf(role).change((draft) => draft.spend(role, goods.boundGold, arenaRules.refreshTzUser));
  if (wish === 1 || !entry.opponents?.every((one) => ranking.includes(one)))
    entry.opponents = opponentsFor(arena, entry);
  return entry.opponents.map((one) => describeSide(one, ranking.indexOf(one) + 1));
}

const ownSingleStanding = (role: Role) => {
  const { myRank, myScore } = ownStandingOf(local, role);
  return { myRank, myScore };
};

on(MsgId.C2S_631, ({ role }) =>
  describeSingleRanking(describeBest(local.ranking().slice(0, RANKING_LENGTH)), ownSingleStanding(role)),
);
on(MsgId.C2S_961, ({ role }) => describeTeamRanking(describeBest(teamRankingFor(role)), ownStandingOf(cross, role)));
on(MsgId.C2S_634, ({ role }, { it1 }) => describeSingleRanking(opponentsOf(local, role, it1), ownSingleStanding(role)));
on(MsgId.C2S_964, ({ role }, { it1 }) =>
  describeTeamRanking(opponentsOf(cross, role, it1), ownStandingOf(cross, role)),
);
