import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Of no rank: its picture is the last one. */
export const NO_RANK = 'junxian_lb';

/** A military rank, from 1, the highest, to 14. */
export interface MilitaryRankRow {
  id: string;
  junXianOrder: number;
  /** What it is called in the Accord, and among the Clans. */
  lianmengName: string;
  buluoName: string;
  /** The chests that it brings: which of six, and how many. */
  box: number;
  boxNum: number;
  /** What may be in them. */
  rewards: readonly (readonly [item: string, count: number])[];
}

export const rankTable = table<MilitaryRankRow>(DataFileName.junXianCfgData);

const constants = table<{ id: string; value: readonly unknown[] }>(DataFileName.moxiZhanChangConstData);

/** The values under a key, such as `openTimeDes`. */
export const constantOf = <Value>(key: string): readonly Value[] =>
  (constants.get(key)?.value ?? []) as readonly Value[];
