import { ItemType } from '../../core/constants/codes';
import { LanguageConst } from '../../core/texts/language-const';
import { isDear } from '../model/dear';
import { getAllItemCountById, getAllItemInfoById, getItemsByItemType, pieceOf } from '../model/holdings';
import { getCfgById, getEquipConfigById } from '../model/item-rows';
import { type ItemInfo, scoreOf } from '../model/piece';
import { ITEM_ORDER, isWanted, type OrderRow } from './order-tables';

type Row = Readonly<OrderRow>;

/** The item that an order asks for; nothing when it asks for gear. */
export const wantedItem = ({ type, param }: Row): string | undefined =>
  type === ITEM_ORDER ? (param[0]?.[0] ?? '') : undefined;

export const neededFor = ({ type, param }: Row): number => (type === ITEM_ORDER ? 1 : Number(param[3]?.[0] ?? 1));

/** Which levels and qualities of gear an order takes; nothing when it asks for an item. */
export function fittingWords(row: Row): string {
  if (wantedItem(row) !== undefined) return '';
  const [levels = [], qualities = []] = row.param;
  const names = [qualities[0], qualities.at(-1)].map((quality) => LanguageConst.qualityName[Number(quality)]);
  return `Needs Lv ${levels.join('–')}, ${[...new Set(names)].join(' to ')}`;
}

/** What he may hand in: nothing that is locked, worn or stored. */
export function fittingFor(row: Row): readonly ItemInfo[] {
  const id = wantedItem(row);
  if (id !== undefined) return getAllItemInfoById(id, getCfgById(id)?.packageType, false);
  return getItemsByItemType(ItemType.Equip).filter(({ tempId, isLock }) => {
    const piece = getEquipConfigById(tempId);
    return isLock !== 1 && !!piece && isWanted(row, piece);
  });
}

/** What he would miss comes last, and before that the better piece after the lesser one. */
export function leastFirst(items: readonly ItemInfo[]): readonly ItemInfo[] {
  const worthOf = (item: ItemInfo): readonly number[] => {
    const piece = pieceOf(item);
    return piece ? [Number(isDear(item)), piece.row.quality, scoreOf(piece)] : [];
  };
  const worths = new Map(items.map((item) => [item, worthOf(item)]));
  return items.toSorted((a, b) => {
    const other = worths.get(b)!;
    return worths.get(a)!.reduce((order, worth, i) => order || worth - other[i]!, 0);
  });
}

/** How many of the wanted things he has. */
export function countFor(row: Row): number {
  const id = wantedItem(row);
  return id === undefined ? fittingFor(row).length : getAllItemCountById(id, false);
}
