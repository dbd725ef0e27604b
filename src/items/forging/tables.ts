import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Step of Rank Up. The row at index 0 leads to the first rank. */
export interface RankRow {
  lv: number;
  upgradeCostBindMoney: number;
  /** Number of Soul Essences that the step costs. */
  upgradeCostspirit: number;
  /** Gains of the main attributes, then of the specific ones, by the `equipMainType` of the piece. */
  [attributes: `upgradeAttr_type${string}`]: readonly number[];
}

/** Step of tempering. */
export interface TemperRow {
  lv: number;
  refineCostBindMoney: number;
  /** Number of stones of each of the two kinds. */
  refineCostStone: number;
  /** Gain of each additional attribute, by index. */
  refineAddattr: readonly number[];
}

/** Item id of the stone that tempers an attribute. */
export interface TemperStoneRow {
  id: string;
  itemId: string;
}

/** Price of a reforge, by quality and number of earlier reforges. */
export interface ReforgePriceRow {
  id: string;
  quality: number;
  chongzhuCount: number;
  /** Ids of currencies or items, each with the number needed. */
  chongzhuCost: readonly (readonly string[])[];
}

/** Attribute that can be rolled for gear of these slots and levels. */
export interface AttributePoolRow {
  id: string;
  attrId: string;
  maxValue: number;
  place: readonly number[];
  lvs: readonly number[];
  /** 1: the attribute is never shown. */
  haiwaipingbi: number;
}

/** Price of a breakthrough, by the number of earlier ones. */
export interface BreakthroughRow {
  id: string;
  money: number;
  /** Item that the breakthrough costs: id and count. */
  item: readonly string[];
}

/** Price of transforming gear into abyss gear. The id is "mohe_" and a slot. */
export interface TransformPriceRow {
  id: string;
  /** Currency and its amount for gear of level 60. */
  costBase: readonly (readonly number[])[];
}

export const rankTable = table<RankRow>(DataFileName.EquipsUpgradeData);
export const temperTable = table<TemperRow>(DataFileName.EquipsRefineData);
export const temperStoneTable = table<TemperStoneRow>(DataFileName.EquipsRefineCostData);
export const reforgePriceTable = table<ReforgePriceRow>(DataFileName.chongZhuCostData);
export const refinePoolTable = table<AttributePoolRow>(DataFileName.JingzaoData);
export const reforgePoolTable = table<AttributePoolRow>(DataFileName.EquipRandomData);
export const breakthroughTable = table<BreakthroughRow>(DataFileName.EquipsTuPoCostData);
export const transformPriceTable = table<TransformPriceRow>(DataFileName.moHeZhuanHuaData);
