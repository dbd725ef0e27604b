import { DataFileName } from '../data-file-name';
import { table } from '../table';
import { findFirstRow, findRows, type IdValue, sortRows } from './find-rows';

interface LevelRow {
  Lv: IdValue;
}

/** Row with a column for each slot of a worn set. */
interface SlotColumns<Part> extends LevelRow {
  [part: `part${number}`]: Part;
}

/** Bonuses of each enhanced slot at a level: an amount for each attribute of the slot. */
export type SlotLevelRow = SlotColumns<readonly number[]>;

/**
 * Requirements for the next enhancement level: the character's level, gold, and for each slot an item and its number.
 */
export interface SlotCostRow extends SlotColumns<readonly string[]> {
  needLv: number;
  gold: number;
}

/** Attributes that the enhancement of a slot raises. */
export interface SlotRow {
  strengPosition: number;
  attributeId: readonly string[];
}

/** Bonus when all slots have reached an enhancement level. */
export interface SetBonusRow {
  suitLv: number;
  strengLv: number;
  /** Ids of the attributes, and the amount of each. */
  magics: readonly string[];
  magicsPars: readonly number[];
  /** Fraction by which the bonuses of all enhanced slots grow: 0.05 is 5 %. */
  strengVal: readonly number[];
}

interface ChestRow {
  grade: IdValue;
  index: number;
}

interface RefiningRow {
  place: readonly IdValue[];
  /** Lowest and highest level of the gear. */
  lvs: readonly IdValue[];
  /** 1: not in the overseas version of the game. */
  haiwaipingbi: IdValue | null;
}

export const getQiangHuaAttIdByPlace = (place: IdValue) =>
  findFirstRow<SlotRow>(DataFileName.StrenPlaceData, 'strengPosition', place)?.attributeId;

export const getQiangHuaAttZhiByLvAndPlace = (lv: IdValue, place: IdValue) =>
  findFirstRow<SlotLevelRow>(DataFileName.StrenLvData, 'Lv', lv)?.[`part${Number(place)}`];

export const getQiangHuaCostByLvAndPlace = (lv: IdValue, place: IdValue) =>
  findFirstRow<SlotCostRow>(DataFileName.StrenExpendLvData, 'Lv', lv)?.[`part${Number(place)}`];

export const getQiangHuaSuitByLv = (lv: IdValue) =>
  findFirstRow<SetBonusRow>(DataFileName.StrenTaoZhuangData, 'suitLv', lv);

export const getEquipSuitDataBySuitId = <Row extends { type: IdValue }>(type: IdValue) =>
  findRows<Row>(DataFileName.EquipsSuitData, 'type', type);

export const getCostByLv = (lv: IdValue) => findFirstRow<SlotCostRow>(DataFileName.StrenExpendLvData, 'Lv', lv);

/**
 * Attributes that gear of this level can get by refining in any of these slots. `pool` is the table with the
 * attributes.
 */
export const getJingzaoPreData = <Row extends RefiningRow>(
  lv: number,
  places: readonly IdValue[],
  pool = table<Row>(DataFileName.JingzaoData),
) =>
  pool
    .all()
    .filter(
      ({ place, lvs: [low, high], haiwaipingbi }) =>
        place.some((one) => places.includes(one)) &&
        Number(low) <= lv &&
        lv <= Number(high) &&
        Number(haiwaipingbi) !== 1,
    );

/** Chests of the treasure vault by grade. Each grade is sorted by `index`. */
export function getBaoXiangPlace<Row extends ChestRow>(): Row[][] {
  const grades = new Map<string, Row[]>();
  for (const row of sortRows(sortRows(table<Row>(DataFileName.baoXiangData).all(), 'index'), 'grade')) {
    const grade = String(row.grade);
    grades.set(grade, [...(grades.get(grade) ?? []), row]);
  }
  return [...grades.values()];
}

export const getBaoXiangLvByGrade = <Row extends ChestRow>(grade: IdValue) =>
  sortRows(findRows<Row>(DataFileName.baoXiangLvData, 'grade', grade), 'index');
