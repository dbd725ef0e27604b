import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** A step of rank: the row at place 0 leads to the first one. */
export interface RankRow {
  lv: number;
  upgradeCostBindMoney: number;
  /** Soul Essences. */
  upgradeCostspirit: number;
  /** By the `equipMainType` of the piece: what its main attributes gain, then its specific ones. */
  [attributes: `upgradeAttr_type${string}`]: readonly number[];
}

/** A step of temper. */
export interface TemperRow {
  lv: number;
  refineCostBindMoney: number;
  /** Of each of the two kinds. */
  refineCostStone: number;
  /** What each additional attribute gains, by place. */
  refineAddattr: readonly number[];
}

/** The stone that belongs to an attribute. */
export interface TemperStoneRow {
  id: string;
  itemId: string;
}

/** What a reforge costs after so many. */
export interface ReforgePriceRow {
  id: string;
  quality: number;
  chongzhuCount: number;
  /** A currency and an amount, an item and how many. */
  chongzhuCost: readonly (readonly string[])[];
}

/** An attribute that a smith can roll, for gear of these places and levels. */
export interface PoolRow {
  id: string;
  attrId: string;
  maxValue: number;
  place: readonly number[];
  lvs: readonly number[];
  /** 1: it is never shown. */
  haiwaipingbi: number;
}

/** What a breakthrough costs, by how many there have been. */
export interface BreakthroughRow {
  id: string;
  money: number;
  /** An item and how many. */
  item: readonly string[];
}

/** "mohe_" and a place. */
export interface TransformPriceRow {
  id: string;
  /** A currency, and an amount for gear of level 60. */
  costBase: readonly (readonly number[])[];
}

export const rankTable = table<RankRow>(DataFileName.EquipsUpgradeData);
export const temperTable = table<TemperRow>(DataFileName.EquipsRefineData);
export const temperStoneTable = table<TemperStoneRow>(DataFileName.EquipsRefineCostData);
export const reforgePriceTable = table<ReforgePriceRow>(DataFileName.chongZhuCostData);
export const refinePoolTable = table<PoolRow>(DataFileName.JingzaoData);
export const reforgePoolTable = table<PoolRow>(DataFileName.EquipRandomData);
export const breakthroughTable = table<BreakthroughRow>(DataFileName.EquipsTuPoCostData);
export const transformPriceTable = table<TransformPriceRow>(DataFileName.moHeZhuanHuaData);
