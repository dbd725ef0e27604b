import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** A number of the great realm, held as a text. */
export interface RealmConstRow {
  id: string;
  value: string;
}
export const realmConstTable = table<RealmConstRow>(DataFileName.damiJingConstData);

/** A season. Its rules are numbered: `affix01`, `affixTitle01`, `affixDesc01`, `affoxIcon01`, and so on. */
export type SeasonRow = { id: string; seasonTitle: string } & Readonly<Record<string, string>>;
export const seasonTable = table<SeasonRow>(DataFileName.damiJingSaiJiData);

/** Which rules of a season hold from one floor to another. */
export interface AffixBandRow {
  index: string;
  seasonType: number;
  id: readonly [lowest: string, highest: string];
  affixes: readonly string[];
}
export const affixBandTable = table<AffixBandRow>(DataFileName.damiJingCiZhuiData);

type Rewards = readonly (readonly [item: string, count: string])[];

/** A chest of the season, for whoever has come so far. */
export interface RealmChestRow {
  id: string;
  conditionPara: number;
  rewards: Rewards;
}
export const realmChestTable = table<RealmChestRow>(DataFileName.damiJingChengJiuData);

/** The level of the gear that a floor brings, in the order of the floors. */
export interface RealmGearRow {
  id: string;
  itemLevel: number;
  /** -1: not there yet, 0: open to all, 1: once the map `attr` is cleared. */
  condition: number;
  attr?: string;
}
export const realmGearTable = table<RealmGearRow>(DataFileName.damiJingData);

/** What a week brings to those from one percent to another. */
export interface WeekRewardRow {
  id: string;
  rewardRange: readonly [lowest: string, highest: string];
  desc: string;
  rewards: Rewards;
}
export const weekRewardTable = table<WeekRewardRow>(DataFileName.damiJingRankRewardData);
