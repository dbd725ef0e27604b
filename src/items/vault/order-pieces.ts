import { ItemType } from '../../core/constants/codes';
import { LanguageConst } from '../../core/texts/language-const';
import { getCfgById, getEquipConfigById, getItemName } from '../model/item-rows';
import { getAllItemCountById, getAllItemInfoById, getItemsByItemType, pieceOf } from '../model/owned-items';
import { type ItemInfo, scoreOf } from '../model/piece';
import { isValuable } from '../model/valuable-items';
import { acceptsGear, ORDER_TYPE_ITEM, type OrderRow } from './order-tables';

type OrderConfig = Readonly<OrderRow>;

/** Id of the item that an order wants; `undefined` if it wants gear. */
export const wantedItemId = ({ type, param }: OrderConfig): string | undefined =>
  type === ORDER_TYPE_ITEM ? (param[0]?.[0] ?? '') : undefined;

export const neededItemCount = ({ type, param }: OrderConfig): number =>
  type === ORDER_TYPE_ITEM ? 1 : Number(param[3]?.[0] ?? 1);

/** Says what an order accepts: the name of an item, or the levels and qualities of gear. */
export function acceptedItemsText(row: OrderConfig): string {
  const id = wantedItemId(row);
  if (id !== undefined) return `Needs ${getItemName(id)}`;
  const [levels = [], qualities = []] = row.param;
  const names = [qualities[0], qualities.at(-1)].map((quality) => LanguageConst.qualityName[Number(quality)]);
  return `Needs Lv ${levels.join('–')}, ${[...new Set(names)].join(' to ')}`;
}

/** Items that the player can hand in for an order. Locked, worn and stored ones don't count. */
export function itemsForOrder(row: OrderConfig): readonly ItemInfo[] {
  const id = wantedItemId(row);
  if (id !== undefined) return getAllItemInfoById(id, getCfgById(id)?.packageType, false);
  return getItemsByItemType(ItemType.Equip).filter(({ tempId, isLock }) => {
    const piece = getEquipConfigById(tempId);
    return isLock !== 1 && !!piece && acceptsGear(row, piece);
  });
}

/** Sorts the items that the player would miss least to the front. */
export function leastValuableFirst(items: readonly ItemInfo[]): readonly ItemInfo[] {
  const worthOf = (item: ItemInfo): readonly number[] => {
    const piece = pieceOf(item);
    return piece ? [Number(isValuable(item)), piece.row.quality, scoreOf(piece)] : [];
  };
  const worths = new Map(items.map((item) => [item, worthOf(item)]));
  return items.toSorted((a, b) => {
    const other = worths.get(b)!;
    return worths.get(a)!.reduce((order, worth, i) => order || worth - other[i]!, 0);
  });
}

/** Number of items that the player can hand in for an order. */
export function countItemsForOrder(row: OrderConfig): number {
  const id = wantedItemId(row);
  return id === undefined ? itemsForOrder(row).length : getAllItemCountById(id, false);
}
