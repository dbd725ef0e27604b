import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { RewardEntry } from '../../../ui/rewards/reward-entry';
import { type Band, bandsAmong } from '../../prizes/bands';
import type { Arena } from '../arenas';

export const dayRankTable = table<Band>(DataFileName.arenaDayRankData);
const weekRankTable = table<Band>(DataFileName.arenaWeekRankData);
/** They depend on how many servers play together. */
const crossWeekRankTable = table<Band>(DataFileName.arenaKuaFuWeekRankData);

/** With this the servers are asked for that play together. */
export const SERVERS = 1;

/** The tabs of the rewards. */
export const RewardTab = { day: 0, week: 1, career: 2, grand: 3 } as const;
export const weekTabOf = ({ team }: Pick<Arena, 'team'>): number => (team === 1 ? RewardTab.week : RewardTab.grand);

/** What a week pays among so many servers. */
export const weekBands = ({ team }: Pick<Arena, 'team'>, count: number): readonly Band[] =>
  team === 1 ? weekRankTable.all() : bandsAmong(count, crossWeekRankTable.all());

/** Points that somebody has to have had once. No id is in both tables. */
interface CareerRow {
  id: string;
  score: number;
  rewards: readonly RewardEntry[];
}
export const careerTable = table<CareerRow>(DataFileName.arenaShengYaData);
export const crossCareerTable = table<CareerRow>(DataFileName.crossArenaShengYaData);
