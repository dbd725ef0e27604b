import { DataFileName } from '../data-file-name';
import { table } from '../table';
import { firstWhere, sortBy, type Value, where } from './where';

interface OfLevel {
  Lv: Value;
}

/** A value for each place of a worn set. */
interface ByPlace extends OfLevel {
  [part: `part${number}`]: number;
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
  firstWhere<{ strengPosition: Value; attributeId: string }>(DataFileName.StrenPlaceData, 'strengPosition', place)
    ?.attributeId;

export const getQiangHuaAttZhiByLvAndPlace = (lv: Value, place: Value) =>
  firstWhere<ByPlace>(DataFileName.StrenLvData, 'Lv', lv)?.[`part${Number(place)}`];

export const getQiangHuaCostByLvAndPlace = (lv: Value, place: Value) =>
  firstWhere<ByPlace>(DataFileName.StrenExpendLvData, 'Lv', lv)?.[`part${Number(place)}`];

export const getQiangHuaSuitByLv = <Row extends { suitLv: Value }>(lv: Value) =>
  firstWhere<Row>(DataFileName.StrenTaoZhuangData, 'suitLv', lv);

export const getEquipSuitDataBySuitId = <Row extends { type: Value }>(type: Value) =>
  where<Row>(DataFileName.EquipsSuitData, 'type', type);

export const getCostByLv = <Row extends OfLevel>(lv: Value) =>
  firstWhere<Row>(DataFileName.StrenExpendLvData, 'Lv', lv);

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
