import { DataFileName } from '../data-file-name';
import { table } from '../table';
import { firstWhere, sortBy, type Value, where } from './where';

interface OfLevel {
  Lv: Value;
}

/** Something for each place of a worn set. */
interface ByPlace<Part> extends OfLevel {
  [part: `part${number}`]: Part;
}

/** What each place gives on a level: an amount of each of its attributes. */
export type PlaceLevelRow = ByPlace<readonly number[]>;

/** What the next level takes: of the character, of his gold, and of an item so many. */
export interface PlaceCostRow extends ByPlace<readonly string[]> {
  needLv: number;
  gold: number;
}

/** The attributes of a place. */
export interface PlaceRow {
  strengPosition: number;
  attributeId: readonly string[];
}

/** What all places together give as soon as each of them has reached a level. */
export interface ChainRow {
  suitLv: number;
  strengLv: number;
  /** Attributes, and how much of each. */
  magics: readonly string[];
  magicsPars: readonly number[];
  /** The part by which places give more. */
  strengVal: readonly number[];
}

interface Chest {
  grade: Value;
  index: number;
}

interface Refinement {
  place: readonly Value[];
  /** From, to. */
  lvs: readonly Value[];
  /** 1: not on the overseas edition. */
  haiwaipingbi: Value | null;
}

export const getQiangHuaAttIdByPlace = (place: Value) =>
  firstWhere<PlaceRow>(DataFileName.StrenPlaceData, 'strengPosition', place)?.attributeId;

export const getQiangHuaAttZhiByLvAndPlace = (lv: Value, place: Value) =>
  firstWhere<PlaceLevelRow>(DataFileName.StrenLvData, 'Lv', lv)?.[`part${Number(place)}`];

export const getQiangHuaCostByLvAndPlace = (lv: Value, place: Value) =>
  firstWhere<PlaceCostRow>(DataFileName.StrenExpendLvData, 'Lv', lv)?.[`part${Number(place)}`];

export const getQiangHuaSuitByLv = (lv: Value) => firstWhere<ChainRow>(DataFileName.StrenTaoZhuangData, 'suitLv', lv);

export const getEquipSuitDataBySuitId = <Row extends { type: Value }>(type: Value) =>
  where<Row>(DataFileName.EquipsSuitData, 'type', type);

export const getCostByLv = (lv: Value) => firstWhere<PlaceCostRow>(DataFileName.StrenExpendLvData, 'Lv', lv);

/** What can be refined at this level in any of the places, or rolled from another pool. */
export const getJingzaoPreData = <Row extends Refinement>(
  lv: number,
  places: readonly Value[],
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

/** The places of the treasure vault by grade, each grade in its order. */
export function getBaoXiangPlace<Row extends Chest>(): Row[][] {
  const grades = new Map<string, Row[]>();
  for (const row of sortBy(sortBy(table<Row>(DataFileName.baoXiangData).all(), 'index'), 'grade')) {
    const grade = String(row.grade);
    grades.set(grade, [...(grades.get(grade) ?? []), row]);
  }
  return [...grades.values()];
}

export const getBaoXiangLvByGrade = <Row extends Chest>(grade: Value) =>
  sortBy(where<Row>(DataFileName.baoXiangLvData, 'grade', grade), 'index');
