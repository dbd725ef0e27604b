import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Look that a piece of gear can have. */
export interface LookRow {
  /** Id of the look, a number. */
  huanHuaId: string;
  /** Gear that has this look; empty: the original look of the piece. */
  showEquipId: string;
  /** Item that unlocks the look; empty: gear does. */
  itemId: string;
  /** Gear of which any piece unlocks the look. */
  tempIds: readonly string[];
  /** Slots of a worn set that can have the look. */
  place: readonly number[];
  /** Classes that can have the look. If the first one is 0, all can. */
  vocation: readonly number[];
  /** 1: the look isn't released yet. */
  ignore: number;
}

/** Transmog set: looks that go together. */
export interface TransmogSetRow {
  id: string;
  name: string;
  /** 0: the set isn't one of the game's. */
  type: number;
  /** Class for which the set is; 0: all. */
  vocation: number;
  ignore: number;
  /** Ids of the looks, each with its slot. */
  huanHuaSuit: readonly (readonly string[])[];
  /** Where the pieces come from, in words. */
  source: string;
}

/** Reward for a number of looks. */
export interface CollectionRewardRow {
  id: string;
  count: number;
  /** Items of the reward: ids and counts. */
  rewards: readonly (readonly string[])[];
}

/** Prices by slot: transmog coins for unlocking a look, and bound gold for applying it. */
export interface TransmogCostRow {
  place: number;
  coin: number;
  money: number;
}

export const lookTable = table<LookRow>(DataFileName.HuanhuaData);
export const planTable = table<TransmogSetRow>(DataFileName.HuanHuaPlanData);
export const collectionRewardTable = table<CollectionRewardRow>(DataFileName.HuanhuaBoxData);
export const transmogCostTable = table<TransmogCostRow>(DataFileName.HuanhuaCostData);
