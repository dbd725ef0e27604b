import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { CountedRow } from '../../hud/tasks/counted-tasks';
import type { RankBand } from '../prizes/bands';

export type Rewards = readonly (readonly [item: string, count: string])[];

/** Id of the row for players without a military rank. The row has the picture of the lowest rank. */
export const NO_RANK = 'junxian_lb';

/** A military rank, from 1, the highest, to 14. */
export interface MilitaryRankRow {
  id: string;
  /** Position of the rank: 1 is the highest, 14 the lowest. */
  junXianOrder: number;
  /** Names of the rank in the Accord and among the Clans. */
  lianmengName: string;
  buluoName: string;
  /** Chests that the rank brings each week: their type, 1 to 6, and their number. */
  box: number;
  boxNum: number;
  /** Items that the chests can hold. */
  rewards: Rewards;
}

export const rankTable = table<MilitaryRankRow>(DataFileName.junXianCfgData);

/** Weekly task on the battleground. */
export interface ValleyTaskRow extends CountedRow {
  awards: Rewards;
}

export const valleyTaskTable = table<ValleyTaskRow>(DataFileName.moxiZhanChangTaskData);

/** Kind of server list to request: the servers that take part in the battleground. */
export const BATTLEFRONT_SERVER_LIST_TYPE = 2;

/** Weekly rewards, up to a rank or from a score. */
export interface RankRewardRow extends RankBand {
  id: string;
  rewards: Rewards;
}
export interface ScoreRewardRow {
  id: string;
  score: number;
  rewards: Rewards;
}

export const rankRewardTable = table<RankRewardRow>(DataFileName.moxiZhanChangRankData);
export const scoreRewardTable = table<ScoreRewardRow>(DataFileName.moxiZhanChangRank1Data);

const battlefrontConstTable = table<{ id: string; value: readonly (string | readonly string[])[] }>(
  DataFileName.moxiZhanChangConstData,
);

/** Entries of a constant such as `openTimeDes`, each with its parts. */
export const battlefrontConstant = (key: string): readonly (readonly string[])[] =>
  (battlefrontConstTable.get(key)?.value ?? []).map((line) => [line].flat());
