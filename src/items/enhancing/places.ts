import { COST_MONEY_TYPE, ITEM_ID, ItemIndex } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { getCostByLv, getQiangHuaAttZhiByLvAndPlace, getQiangHuaSuitByLv } from '../../core/tables/queries/gear';
import { WORN_SET } from '../model/containers';
import { getAllItemCountById } from '../model/holdings';

const { bodyEquip1 } = ItemIndex;
const { PubStrengthen, SelfStrengthen } = ITEM_ID;
const LAST = 600;

/** By place, whichever set he wears. After a lost connection the record has another list: nobody may keep one. */
export const levelsNow = (): number[] =>
  GlobalData.playerData.zbStrengLvMap.get(bodyEquip1)?.map(({ it2 }) => it2) ?? [];

export const levelOf = (place: number): number => GlobalData.playerData.getEquipStrengthLv(place) ?? 0;

/** The first one of those that are lowest. */
export function lowestPlace(): number {
  const levels = levelsNow();
  return Math.max(levels.indexOf(Math.min(...levels)), 0);
}

export const isHighest = (level: number, place: number): boolean => !getQiangHuaAttZhiByLvAndPlace(level + 1, place);

/** Stones for everybody, and those that only he can use, count together. */
export const countedWith = (id: string): readonly string[] =>
  id === PubStrengthen ? [PubStrengthen, SelfStrengthen] : [id];

/** What the next level of a place takes of an item; nothing when it takes none. */
export function stonesFor(level: number, place: number): { id: string; count: number } | undefined {
  const [id = '0', count] = getCostByLv(level)?.[`part${place}`] ?? [];
  return id === '0' ? undefined : { id, count: Number(count) };
}

/** Whether the next level can be paid. */
export function checkStrengthenRed(level: number, place: number): boolean {
  const row = getCostByLv(level);
  if (!row || Number(row.Lv) === LAST || row.needLv > GlobalData.playerData.level) return false;
  if (row.gold && !GameUtils.checkMoneyEnough(COST_MONEY_TYPE.MONEY_B, row.gold)) return false;
  const stones = stonesFor(level, place);
  if (!stones) return true;
  return countedWith(stones.id).reduce((sum, id) => sum + getAllItemCountById(id), 0) >= stones.count;
}

// The chain

export const tierNow = (): number => GlobalData.playerData.zbStrengSuitsMap.get(bodyEquip1) ?? 0;

/** The level that all places have to reach next; at the end of the chain the last one. */
export const findNumByData = (): number =>
  (getQiangHuaSuitByLv(tierNow() + 1) ?? getQiangHuaSuitByLv(tierNow()))?.strengLv ?? 0;

/** How many places have reached a level. */
export const findSuitNum = (level: number): number => levelsNow().filter((one) => one >= level).length;

export function checkStrengthSuitRed(): boolean {
  const next = getQiangHuaSuitByLv(tierNow() + 1);
  return !!next && findSuitNum(next.strengLv) === WORN_SET;
}
