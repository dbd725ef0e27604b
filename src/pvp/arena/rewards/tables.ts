import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { RewardEntry } from '../../../ui/rewards/reward-entry';
import { bandsForServers, type RankBand } from '../../prizes/bands';
import type { Arena } from '../arenas';

export const dayRankTable = table<RankBand>(DataFileName.arenaDayRankData);
const weekRankTable = table<RankBand>(DataFileName.arenaWeekRankData);
/** Weekly rewards of the cross-server arena, which depend on how many servers share it. */
const crossWeekRankTable = table<RankBand>(DataFileName.arenaKuaFuWeekRankData);

/** Kind of server list to request: the servers that share the arena. */
export const ARENA_SERVER_LIST_TYPE = 1;

export const RewardTab = { day: 0, week: 1, career: 2, grand: 3 } as const;
export const weeklyRewardTab = ({ team }: Pick<Arena, 'team'>): number =>
  team === 1 ? RewardTab.week : RewardTab.grand;

/** Weekly rewards by rank. `count`: number of servers that share the arena. */
export const weeklyRewards = ({ team }: Pick<Arena, 'team'>, count: number): readonly RankBand[] =>
  team === 1 ? weekRankTable.all() : bandsForServers(count, crossWeekRankTable.all());

/** Reward for a score that the player has reached once. No id is in both tables. */
interface CareerRow {
  id: string;
  score: number;
  rewards: readonly RewardEntry[];
}
export const careerTable = table<CareerRow>(DataFileName.arenaShengYaData);
export const crossCareerTable = table<CareerRow>(DataFileName.crossArenaShengYaData);
