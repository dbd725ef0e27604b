/*
 * Answers questions about the player's items by reading the store's slot arrays, which are indexed
 * by container and then by slot. Most lookups build on `getItemsInfo`, which keeps the empty slots
 * so that an index remains a slot number, or on `getRealItems`, which drops them. The free-slot
 * functions take their counts from the store instead, and `getBagCountByIndex` has the store
 * update those. For gear, `pieceOf` joins a record to its table row, which scores and worn sets
 * need.
 */
import { ItemIndex, ItemType } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { isMoney } from '../../core/record/money';
import { getPteBagMaxCount, slotCountOf } from './containers';
import { getCfgById, getEquipConfigById, isEquipment } from './item-rows';
import { ItemStore } from './item-store';
import { type ItemInfo, type OwnPiece, type Piece, scoreOf } from './piece';

const { pteEquipBag, pBag, bodyEquip1, bodyEquip2 } = ItemIndex;
type ItemSlots = readonly (ItemInfo | undefined)[];

const itemStore = (): ItemStore => ItemStore.getInstance();

/** Removes the underscores that some ids have around them. */
const idWithoutUnderscores = (id: string): string => (id.startsWith('_') ? id.split('_')[1]! : id);

/** Slots of a container, including the empty ones. */
export const getItemsInfo = (container: number = pteEquipBag): ItemSlots => itemStore().itemsInfo[container] ?? [];

/**
 * Positions in the result aren't slot numbers, because the gaps are gone.
 */
export const getRealItems = (container: number = pteEquipBag): ItemInfo[] =>
  getItemsInfo(container).filter((item) => item !== undefined);

export const getItemInfo = (slot: number, container: number = pteEquipBag): ItemInfo | undefined =>
  getItemsInfo(container)[slot];

export const getItemInfoByRealId = (uuid: string, container: number = pteEquipBag): ItemInfo | undefined =>
  getItemsInfo(container).find((item) => item?.uuid === uuid);

/** Finds an item by its uuid in any container. */
export function findPiece(uuid: string): ItemInfo | undefined {
  for (const slots of itemStore().itemsInfo) {
    const item = slots?.find((one) => one?.uuid === uuid);
    if (item) return item;
  }
  return undefined;
}

/**
 * With `locked` false, locked items are left out. An id such as "_I0020005_" splits into "",
 * "I0020005" and "", so the middle part is compared.
 */
export const getAllItemInfoById = (id: string, container: number = pteEquipBag, locked = true): ItemInfo[] =>
  getRealItems(container).filter((item) => item.tempId === idWithoutUnderscores(id) && (locked || item.isLock !== 1));

export const getItemInfoById = (id: string, container: number = pteEquipBag, locked = true): ItemInfo | undefined =>
  getAllItemInfoById(id, container, locked)[0];

/** Number of items in the container where they belong; for a currency the player's balance. */
export function getAllItemCountById(id: string, locked = true): number {
  const real = idWithoutUnderscores(id);
  // Currencies are answered first, from the balance, so `locked` has no effect on them. An id
  // without a table row counts as 0.
  if (isMoney(Number(real))) return GameUtils.getOwnerMoney(real);
  const row = getCfgById(real);
  if (!row) return 0;
  return getAllItemInfoById(real, row.packageType, locked).reduce((sum, { count }) => sum + count, 0);
}

export const checkItemEnough = (id: string, count = 1): boolean => getAllItemCountById(id) >= count;

/**
 * Any type other than `Equip` selects everything that isn't gear.
 */
export const getItemsByItemType = (type: number, container: number = pteEquipBag): ItemInfo[] =>
  getRealItems(container).filter(({ tempId }) => isEquipment(tempId) === (type === ItemType.Equip));

/**
 * `unbound` false switches the filter off, so bound items are returned too.
 */
export const getNoBindItemsByItemType = (type: number, container: number = pteEquipBag, unbound = true): ItemInfo[] =>
  getItemsByItemType(type, container).filter(({ isBind }) => !unbound || isBind !== 1);

export const getItemInfoByMainType = (mainType: number, container: number = pteEquipBag): ItemInfo[] =>
  getItemsByItemType(ItemType.Equip, container).filter(
    ({ tempId }) => getEquipConfigById(tempId)?.mainType === mainType,
  );

// Free slots

export function getBagCountByIndex(container: number = pteEquipBag): number {
  // The result is counted from the slots; the update is for `getPteBagCount` and `getPBagCount`,
  // which read the store's numbers.
  if (container === pteEquipBag || container === pBag) itemStore().updateCounts();
  return getRealItems(container).length;
}

/** Number of occupied slots in the gear bag. */
export const getPteBagCount = (): number => itemStore().pteEqupsBagNums;
/** Number of occupied slots in the item bag. */
export const getPBagCount = (): number => itemStore().pBagNums;
export const getLeftPteBagNum = (): number => getPteBagMaxCount() - getPteBagCount();
export const getLeftPBagNum = (): number => slotCountOf(pBag) - getPBagCount();
/**
 * Tests for 0 or less, since an overfilled bag gives a negative number: 52 items in 50 slots leave
 * -2.
 */
export const isPteBagFull = (): boolean => getLeftPteBagNum() <= 0;
export const isPBagFull = (): boolean => getLeftPBagNum() <= 0;

/** First free slot; -1 if there is none. */
export const getEmptyIndex = (container: number): number => {
  const slots = getItemsInfo(container);
  // A record whose count is below 1 also marks a free slot, although `getRealItems` still includes
  // it. A container without slots gives -1.
  for (let i = 0; i < slots.length; i++) if (!slots[i] || slots[i]!.count < 1) return i;
  return -1;
};

// Worn gear

export const getAllEquipsToWear = (): ItemInfo[] => [...getRealItems(bodyEquip1), ...getRealItems(bodyEquip2)];

export const getBodyEquipByPlace = (place: number): ItemInfo | undefined =>
  getItemInfo(place, GlobalData.playerData.usingEquipIndex);

/** Combines the record of an item with its table row. `undefined` if the item isn't gear. */
export function pieceOf(item: ItemInfo | undefined): OwnPiece | undefined;
export function pieceOf(item: Piece['item'] | null): Piece | undefined;
export function pieceOf(item: Piece['item'] | null): Piece | undefined {
  const row = item && isEquipment(item.tempId) ? getEquipConfigById(item.tempId) : undefined;
  // A row is only looked up when there is an item, so `item!` holds whenever `row` is set.
  return row && { row, item: item! };
}

/**
 * `Array.from` also visits holes in the array, which `map` would skip, so each index still matches
 * its slot.
 */
export const piecesOf = (set: number): (Piece | undefined)[] => Array.from(getItemsInfo(set), pieceOf);

/** Score of the gear in a slot; 0 if there is none. */
export function getItemZhanLi(slot: number, container: number): number {
  const piece = pieceOf(getItemInfo(slot, container));
  return piece ? scoreOf(piece) : 0;
}
