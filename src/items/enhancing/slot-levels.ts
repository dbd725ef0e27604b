import { COST_MONEY_TYPE, ITEM_ID, ItemIndex } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { getCostByLv, getQiangHuaAttZhiByLvAndPlace, getQiangHuaSuitByLv } from '../../core/tables/queries/gear';
import { WORN_SLOT_COUNT } from '../model/containers';
import { getAllItemCountById } from '../model/owned-items';

const { bodyEquip1 } = ItemIndex;
const { PubStrengthen, SelfStrengthen } = ITEM_ID;
const MAX_SLOT_LEVEL = 600;

/**
 * Levels by slot. Both gear sets share them. Don't store the list: after a reconnect the player data holds another one.
 */
export const slotLevels = (): number[] =>
  GlobalData.playerData.zbStrengLvMap.get(bodyEquip1)?.map(({ it2 }) => it2) ?? [];

export const slotLevelOf = (place: number): number => GlobalData.playerData.getEquipStrengthLv(place) ?? 0;

/** The first of the slots with the lowest level. */
export function lowestSlot(): number {
  const levels = slotLevels();
  return Math.max(levels.indexOf(Math.min(...levels)), 0);
}

export const isHighestSlotLevel = (level: number, place: number): boolean =>
  !getQiangHuaAttZhiByLvAndPlace(level + 1, place);

/**
 * Ids of the items that count together with `id`: there are enhancement stones for all characters of the account, and
 * for a single character.
 */
export const interchangeableItems = (id: string): readonly string[] =>
  id === PubStrengthen ? [PubStrengthen, SelfStrengthen] : [id];

/** Item and count that the next level of a slot takes; `undefined` if it takes no item. */
export function requiredStones(level: number, place: number): { id: string; count: number } | undefined {
  const [id = '0', count] = getCostByLv(level)?.[`part${place}`] ?? [];
  return id === '0' ? undefined : { id, count: Number(count) };
}

/** Whether the player can pay the next level of a slot. */
export function checkStrengthenRed(level: number, place: number): boolean {
  const row = getCostByLv(level);
  if (!row || Number(row.Lv) === MAX_SLOT_LEVEL || row.needLv > GlobalData.playerData.level) return false;
  if (row.gold && !GameUtils.checkMoneyEnough(COST_MONEY_TYPE.MONEY_B, row.gold)) return false;
  const stones = requiredStones(level, place);
  if (!stones) return true;
  return interchangeableItems(stones.id).reduce((sum, id) => sum + getAllItemCountById(id), 0) >= stones.count;
}

// Enhancement chain: tiers for which all slots must reach a level

export const currentChainTier = (): number => GlobalData.playerData.zbStrengSuitsMap.get(bodyEquip1) ?? 0;

/** Level that all slots must reach for the next tier. At the end of the chain the level of the last tier. */
export const findNumByData = (): number =>
  (getQiangHuaSuitByLv(currentChainTier() + 1) ?? getQiangHuaSuitByLv(currentChainTier()))?.strengLv ?? 0;

/** Number of slots that have reached a level. */
export const findSuitNum = (level: number): number => slotLevels().filter((one) => one >= level).length;

/** Whether all slots have reached the level for the next tier of the enhancement chain. */
export function checkStrengthSuitRed(): boolean {
  const next = getQiangHuaSuitByLv(currentChainTier() + 1);
  return !!next && findSuitNum(next.strengLv) === WORN_SLOT_COUNT;
}
