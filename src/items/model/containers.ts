import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { ConfigManager } from '../../core/tables/config-manager';
import { WORN_SLOT_COUNT } from './wearing';

export { WORN_SLOT_COUNT };

const { pteEquipBag, pBag, bodyEquip1, bodyEquip2, storage, bank, tuoguan, foodBag, runePackage } = ItemIndex;

/** Names of the two worn sets. Only the set in use counts in fights. */
export const gearSetNames: Readonly<Record<number, string>> = { [bodyEquip1]: 'Dungeon', [bodyEquip2]: 'Adventure' };

/** Names of the constants with the number of slots, by container. */
const SIZE_CONSTANTS: Readonly<Record<number, string>> = {
  [pteEquipBag]: 'bagMax',
  [pBag]: 'pBag',
  [storage]: 'storageMax',
  [bank]: 'bankLattice',
  [tuoguan]: 'bagMax',
  [foodBag]: 'foodBag',
  [runePackage]: 'runePackage',
};

/** Number of slots of a container, including those that are still locked. 0: unlimited. */
export function slotCountOf(container: number): number {
  if (container === bodyEquip1 || container === bodyEquip2) return WORN_SLOT_COUNT;
  return (SIZE_CONSTANTS[container] && ConfigManager.getConstantIntVal(SIZE_CONSTANTS[container])) || 0;
}

/** Limit for slot numbers in messages. No container has that many slots, so that a higher number is an error. */
const MAX_SLOT = 10_000;
export const isValidSlot = (container: number, slot = 0): boolean =>
  container >= 0 && container < ItemIndex.Max && slot >= 0 && slot < MAX_SLOT;

const usableSlotCount = (constant: string, extra: number): number =>
  ConfigManager.getConstantIntVal(constant) + GlobalData.playerData.getNetNumber(extra);

/** Number of slots that the player may use in the gear bag (first) and in the storage. */
export const getPteBagMaxCount = (): number => usableSlotCount('pteBagInit', NET_ATT.net_packExpand);
export const getStorageMax = (): number => usableSlotCount('storageInit', NET_ATT.net_storeExpand);

export const countItems = (slots: readonly unknown[] = []): number =>
  slots.reduce<number>((sum, slot) => sum + (slot ? 1 : 0), 0);
