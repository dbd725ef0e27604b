import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Body, PartialBody } from '../../../../src/net/bodies.ts';
import type { Role } from '../../characters/role.ts';
import { characterData } from '../../login/character-data.ts';
import { describeRole } from '../../world/played-characters.ts';
import type { Contestant } from './contestant.ts';

/** Describes a fighter for the client. Gear is only included where the client draws the fighter's figure. */
export function describeFighter(role: Role, isDressed = true) {
  const { id, name, lv, vocation } = role.record;
  const seen = describeRole(role);
  const playerInfo = isDressed ? seen : { playerMsg: seen.playerMsg };
  const fight = role.netData.getNumber(NET_ATT.net_zhanli);
  return { id, name, lv, vocation, curTouxinag: characterData.avatar(role), fight, playerInfo };
}

/** Describes one side of a fight, with its present points and rank. */
export function describeSide(contestant: Contestant, rank: number, isDressed = true) {
  const { id: accountId, serverId, points: score, fighters } = contestant;
  const arenaPlayerInfo = fighters.map(({ role }) => describeFighter(role, isDressed));
  return { rank, score, accountId, serverId, ascriptSerId: serverId, isRobot: 0, arenaPlayerInfo };
}

export type Side = ReturnType<typeof describeSide>;

/** Rank and points of the player who sends the request. */
interface OwnStanding {
  myRank: number;
  myScore: number;
}

export const describeSingleRanking = (
  sides: readonly Side[],
  own: OwnStanding,
): PartialBody<Body<'ArenaRankInfo'>> => ({
  ...own,
  arenaRankPlayer: sides.map(({ arenaPlayerInfo: [fighter], rank, score, isRobot }) => ({
    ...fighter,
    rank,
    score,
    isRobot,
  })),
});

export const describeTeamRanking = (
  sides: readonly Side[],
  own: OwnStanding & { zhanliSum?: number },
): PartialBody<Body<'CrossArenaRankInfo'>> => ({ ...own, crossArenaRankPlayer: sides });
