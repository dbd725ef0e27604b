import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Row with a setting of the great realm: a number, stored as text. */
export interface RealmConstRow {
  id: string;
  value: string;
}
export const realmConstTable = table<RealmConstRow>(DataFileName.damiJingConstData);

/** Row of a season. Its affixes are numbered: `affix01`, `affixTitle01`, `affixDesc01`, `affoxIcon01`, and so on. */
export type SeasonRow = { id: string; seasonTitle: string } & Readonly<Record<string, string>>;
export const seasonTable = table<SeasonRow>(DataFileName.damiJingSaiJiData);

/** Row with the affixes of a season from one floor to another. */
export interface AffixBandRow {
  index: string;
  seasonType: number;
  id: readonly [lowest: string, highest: string];
  affixes: readonly string[];
}
export const affixBandTable = table<AffixBandRow>(DataFileName.damiJingCiZhuiData);

type Rewards = readonly (readonly [item: string, count: string])[];

/** Row of a chest that a player gets for clearing a certain floor in a season. */
export interface RealmChestRow {
  id: string;
  conditionPara: number;
  rewards: Rewards;
}
export const realmChestTable = table<RealmChestRow>(DataFileName.damiJingChengJiuData);

/** Row with the level of the gear that a floor drops. The rows are in the order of the floors. */
export interface RealmGearRow {
  id: string;
  itemLevel: number;
  /** -1: the floor doesn't exist yet, 0: open to everybody, 1: open once the map `attr` is cleared. */
  condition: number;
  attr?: string;
}
export const realmGearTable = table<RealmGearRow>(DataFileName.damiJingData);

/** Row with the weekly rewards for ranks from one percentage to another. */
export interface WeekRewardRow {
  id: string;
  rewardRange: readonly [lowest: string, highest: string];
  desc: string;
  rewards: Rewards;
}
export const weekRewardTable = table<WeekRewardRow>(DataFileName.damiJingRankRewardData);
