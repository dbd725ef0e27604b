/*
 * Looks up rows about characters: models, bonfires, reputation and skill orders. The filters go
 * through `findRows` or `findFirstRow`, for which 3 and "3" are equal, and ordered lists go
 * through `sortRows`, which sorts a copy and leaves the table's own list alone. Two of the skill
 * order queries read the player's class at the time of the call, so their results are for that
 * class only.
 */
import { VOCATION } from '../../constants/codes';
import { MyLog } from '../../my-log';
import { GlobalData } from '../../record/global-data';
import { DataFileName } from '../data-file-name';
import { getData } from '../lookups';
import type { RaceRow, ReputationRow } from '../rows';
import { table } from '../table';
import { findFirstRow, findRows, type IdValue, sortRows } from './find-rows';

interface BonfireRow {
  id: IdValue;
  lv: IdValue;
}

/**
 * `isDefault` may be null, which `Number` turns into 0, so such a row isn't a default.
 */
interface SkillOrderRow {
  vocation: IdValue;
  isDefault: IdValue | null;
  /** One of `SkillOrderType`. */
  typeValue: IdValue;
}

/**
 * Column of a race's row that holds the model's name for each class.
 */
const MODEL_COLUMN_BY_CLASS: Readonly<Record<number, keyof RaceRow>> = {
  [VOCATION.WARRIOR]: 'zhanshiRes',
  [VOCATION.MAGE]: 'fashiRes',
  [VOCATION.PRIEST]: 'mushiRes',
  [VOCATION.ROGUE]: 'daozeiRes',
  [VOCATION.HUNTER]: 'lierenRes',
  [VOCATION.PALADIN]: 'shengqiRes',
};

/** Path of a character's model. `undefined` if the race doesn't exist. */
export function getPlayerSpineRes(race: number, vocation: number): string | undefined {
  const people = getData(DataFileName.CreatePlayerData, String(race));
  if (!people) {
    MyLog.error('-->The corresponding configuration information was not found race:', race);
    return undefined;
  }
  const column = MODEL_COLUMN_BY_CLASS[vocation];
  // An unknown class is only logged: the caller still gets `player/` without a name, whereas an
  // unknown race gives `undefined`.
  if (!column) MyLog.error('--> 未找到对应的职业： vocation： ', vocation);
  return `player/${column ? people[column] : ''}`;
}

/**
 * An id has a row for each level, so both values are needed. If a pair occurs twice, the first row
 * counts.
 */
export const getBonFireBySkillId = <Row extends BonfireRow>(id: IdValue, lv: IdValue) =>
  findRows<Row>(DataFileName.bonfireData2, 'id', id).find((row) => Number(row.lv) === Number(lv));

export const getCurBonFireExp = <Row extends Pick<BonfireRow, 'lv'>>(lv: IdValue) =>
  findFirstRow<Row>(DataFileName.bonfireData, 'lv', lv);

export const getDaShiGuanData = <Row extends { id: IdValue }>() =>
  sortRows(table<Row>(DataFileName.DaShiGuanOpenData).all(), 'id');

export const getShengWangByType = <Row extends ReputationRow>(type: IdValue) =>
  sortRows(findRows<Row>(DataFileName.ShengWangData, 'type', type), 'id');

/** Skill order with which new characters of the player's class fight. */
export const getDefaultSkillOrder = <Row extends SkillOrderRow>() =>
  findRows<Row>(DataFileName.SkillOrderData, 'vocation', GlobalData.playerData.vocation).find(
    ({ isDefault }) => Number(isDefault) === 1,
  );

/** Skill orders for the player's class, and those for all classes. */
export const getSkillOrdersByVocation = <Row extends SkillOrderRow>() =>
  sortRows(
    table<Row>(DataFileName.SkillOrderData)
      .all()
      .filter(({ vocation }) => [0, GlobalData.playerData.vocation].includes(Number(vocation))),
    'typeValue',
  );

/**
 * Not limited to the player's class: the rows of all classes with this type are returned, in file
 * order.
 */
export const getSkillOrderByTypeValue = <Row extends SkillOrderRow>(typeValue: IdValue) =>
  findRows<Row>(DataFileName.SkillOrderData, 'typeValue', typeValue);
