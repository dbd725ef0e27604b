import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { ConfigManager } from '../../core/tables/config-manager';
import { WORN_SET } from './wearing';

export { WORN_SET };

const { pteEquipBag, pBag, bodyEquip1, bodyEquip2, storage, bank, tuoguan, foodBag, runePackage } = ItemIndex;

/** What he can wear: one set counts in fights, the other one waits. */
export const setNames: Readonly<Record<number, string>> = { [bodyEquip1]: 'Dungeon', [bodyEquip2]: 'Adventure' };

/** The constants that say how many slots a container has. */
const SIZES: Readonly<Record<number, string>> = {
  [pteEquipBag]: 'bagMax',
  [pBag]: 'pBag',
  [storage]: 'storageMax',
  [bank]: 'bankLattice',
  [tuoguan]: 'bagMax',
  [foodBag]: 'foodBag',
  [runePackage]: 'runePackage',
};

/** How many slots a container has, whether the player may use them already or not; 0: as many as come. */
export function sizeOf(container: number): number {
  if (container === bodyEquip1 || container === bodyEquip2) return WORN_SET;
  return (SIZES[container] && ConfigManager.getConstantIntVal(SIZES[container])) || 0;
}

/** More than any container has: a message that names such a place is wrong. */
const MOST = 10_000;
export const isPlace = (container: number, slot = 0): boolean =>
  container >= 0 && container < ItemIndex.Max && slot >= 0 && slot < MOST;

const usable = (constant: string, extra: number): number =>
  ConfigManager.getConstantIntVal(constant) + GlobalData.playerData.getNetNumber(extra);

/** How many slots of the bag for gear, and of the storage, the player may use. */
export const getPteBagMaxCount = (): number => usable('pteBagInit', NET_ATT.net_packExpand);
export const getStorageMax = (): number => usable('storageInit', NET_ATT.net_storeExpand);

export const countOf = (slots: readonly unknown[] = []): number =>
  slots.reduce<number>((sum, slot) => sum + (slot ? 1 : 0), 0);
