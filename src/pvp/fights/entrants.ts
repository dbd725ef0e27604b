import type { Body } from '../../net/bodies';

export type Fighter = Body<'ArenaPlayerInfo'>;

/** Whoever stands on one side of a fight: a single character, or a team of three. */
export interface Entrant {
  rank: number;
  score: number;
  /** Nobody plays him. */
  isRobot: boolean;
  fighters: readonly Fighter[];
  /** Of a team: where its account plays. */
  accountId?: string;
  serverId?: string;
  ascriptSerId?: string;
}

export const powerOf = ({ fighters }: Pick<Entrant, 'fighters'>): number =>
  fighters.reduce((sum, { fight }) => sum + fight, 0);

export const entrantsOf = ({ arenaRankPlayer }: Body<'ArenaRankInfo'>): Entrant[] =>
  arenaRankPlayer.map((fighter) => ({
    rank: fighter.rank,
    score: fighter.score,
    isRobot: fighter.isRobot === 1,
    fighters: [fighter],
  }));

export const teamsOf = ({ crossArenaRankPlayer }: Body<'CrossArenaRankInfo'>): Entrant[] =>
  crossArenaRankPlayer.map(({ arenaPlayerInfo, isRobot, ...team }) => ({
    ...team,
    isRobot: isRobot === 1,
    fighters: arenaPlayerInfo,
  }));
