import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { RewardEntry } from '../../../ui/rewards/reward-entry';
import type { Band } from '../../prizes/rank-prizes';

export const dayRankTable = table<Band>(DataFileName.arenaDayRankData);
export const weekRankTable = table<Band>(DataFileName.arenaWeekRankData);
/** They depend on how many servers play together. */
export const crossWeekRankTable = table<Band & { servers: readonly [from: number, to: number] }>(
  DataFileName.arenaKuaFuWeekRankData,
);

/** Points that somebody has to have had once. No id is in both tables. */
interface CareerRow {
  id: string;
  score: number;
  rewards: readonly RewardEntry[];
}
export const careerTable = table<CareerRow>(DataFileName.arenaShengYaData);
export const crossCareerTable = table<CareerRow>(DataFileName.crossArenaShengYaData);
