import { VOCATION } from '../../constants/codes';
import { MyLog } from '../../my-log';
import { GlobalData } from '../../record/global-data';
import { DataFileName } from '../data-file-name';
import { getData } from '../lookups';
import type { PeopleRow, ReputationRow } from '../rows';
import { table } from '../table';
import { firstWhere, sortBy, type Value, where } from './where';

interface Bonfire {
  id: Value;
  lv: Value;
}

interface SkillOrder {
  vocation: Value;
  isDefault: Value | null;
  /** `SkillOrderType` */
  typeValue: Value;
}

const MODEL_COLUMNS: Readonly<Record<number, keyof PeopleRow>> = {
  [VOCATION.WARRIOR]: 'zhanshiRes',
  [VOCATION.MAGE]: 'fashiRes',
  [VOCATION.PRIEST]: 'mushiRes',
  [VOCATION.ROGUE]: 'daozeiRes',
  [VOCATION.HUNTER]: 'lierenRes',
  [VOCATION.PALADIN]: 'shengqiRes',
};

/** The model of a character; nothing for a people that doesn't exist. */
export function getPlayerSpineRes(race: number, vocation: number): string | undefined {
  const people = getData(DataFileName.CreatePlayerData, String(race));
  if (!people) {
    MyLog.error('-->The corresponding configuration information was not found race:', race);
    return undefined;
  }
  const column = MODEL_COLUMNS[vocation];
  if (!column) MyLog.error('--> 未找到对应的职业： vocation： ', vocation);
  return `player/${column ? people[column] : ''}`;
}

export const getBonFireBySkillId = <Row extends Bonfire>(id: Value, lv: Value) =>
  where<Row>(DataFileName.bonfireData2, 'id', id).find((row) => Number(row.lv) === Number(lv));

export const getCurBonFireExp = <Row extends Pick<Bonfire, 'lv'>>(lv: Value) =>
  firstWhere<Row>(DataFileName.bonfireData, 'lv', lv);

export const getDaShiGuanData = <Row extends { id: Value }>() =>
  sortBy(table<Row>(DataFileName.DaShiGuanOpenData).all(), 'id');

export const getShengWangByType = <Row extends ReputationRow>(type: Value) =>
  sortBy(where<Row>(DataFileName.ShengWangData, 'type', type), 'id');

/** The order of skills that a new character of the player's vocation fights with. */
export const getDefaultSkillOrder = <Row extends SkillOrder>() =>
  where<Row>(DataFileName.SkillOrderData, 'vocation', GlobalData.playerData.vocation).find(
    ({ isDefault }) => Number(isDefault) === 1,
  );

/** Orders for the player's vocation and for all. */
export const getSkillOrdersByVocation = <Row extends SkillOrder>() =>
  sortBy(
    table<Row>(DataFileName.SkillOrderData)
      .all()
      .filter(({ vocation }) => [0, GlobalData.playerData.vocation].includes(Number(vocation))),
    'typeValue',
  );

export const getSkillOrderByTypeValue = <Row extends SkillOrder>(typeValue: Value) =>
  where<Row>(DataFileName.SkillOrderData, 'typeValue', typeValue);
