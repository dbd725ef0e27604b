import type { Body } from '../../net/bodies';

export type Fighter = Body<'ArenaPlayerInfo'>;

/** One side of a fight: a single character, or a team of three. */
export interface Entrant {
  rank: number;
  score: number;
  /** Whether the side belongs to no player. */
  isRobot: boolean;
  fighters: readonly Fighter[];
  /** Account and server of a team; undefined for single characters. */
  accountId?: string;
  serverId?: string;
  ascriptSerId?: string;
}

export const totalPowerOf = ({ fighters }: Pick<Entrant, 'fighters'>): number =>
  fighters.reduce((sum, { fight }) => sum + fight, 0);

export const singleEntrants = ({ arenaRankPlayer }: Body<'ArenaRankInfo'>): Entrant[] =>
  arenaRankPlayer.map((fighter) => ({
    rank: fighter.rank,
    score: fighter.score,
    isRobot: fighter.isRobot === 1,
    fighters: [fighter],
  }));

export const teamEntrants = ({ crossArenaRankPlayer }: Body<'CrossArenaRankInfo'>): Entrant[] =>
  crossArenaRankPlayer.map(({ arenaPlayerInfo, isRobot, ...team }) => ({
    ...team,
    isRobot: isRobot === 1,
    fighters: arenaPlayerInfo,
  }));
