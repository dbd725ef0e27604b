/*
 * Turns the server's ranking into rows for a list of teams, in the order received, and keeps the
 * server's own team in `team` beside each row's values.
 */
import type { Body } from '../../../net/bodies';
import type { ScoredTeam } from '../../../ui/kit/team-score-row';
import { personOf } from '../../../ui/model/person-of';

export interface RankedTeam extends ScoredTeam {
  team: Body<'BattlefrontRankTeam'>;
}

/**
 * Race is overwritten with 1 for every player before `personOf` reads it.
 */
export const rankedTeams = ({ rankPlayerInfo }: Body<'BattlefrontRankInfo'>): RankedTeam[] =>
  rankPlayerInfo.map((team) => ({
    team,
    rank: team.rank,
    points: team.floor,
    members: team.playerInfo.map((player) => ({ ...personOf({ ...player, race: 1 }), power: player.zhanli })),
  }));
