import { randomUUID } from 'node:crypto';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { OwnPiece } from '../../../src/items/model/piece.ts';
import type { GearRow, GoodsRow } from '../../../src/items/model/rows.ts';
import type { Body } from '../../../src/net/bodies.ts';
import { MIN_ADVENTURE_LEVEL } from '../../tables/gear.ts';
import { expiryTimes } from '../../tables/items.ts';
import { itemLifetimes } from '../../tables/scrolls-and-boxes.ts';
import { tables } from '../../tables/tables.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { svrTime } from '../server/clock.ts';
import { rollGear } from './rolling.ts';

export type Item = Body<'ItemInfo'>;
type Row = GearRow | GoodsRow;

/** Largest number of equal items in one slot. */
export const MAX_STACK = 999;

export const isGear = (tempId: string): boolean => tempId.startsWith('E') || tempId.startsWith('F');

/** Rows by their `tempId`. Adding rows makes a new table, so that this map is made again. */
const rowsById = oneForEach((rows: readonly object[]) => new Map((rows as Row[]).map((row) => [row.tempId, row])));

export function rowOf(tempId: string): Row | undefined {
  const rows = tables.get(isGear(tempId) ? DataFileName.Equip : DataFileName.Item);
  return rows && rowsById(rows).get(tempId);
}

export function pieceOf(item: Item | undefined): OwnPiece | undefined {
  const row = item && isGear(item.tempId) ? (rowOf(item.tempId) as GearRow | undefined) : undefined;
  return row && { row, item: item! };
}

/** The bag in which an item belongs. */
export const bagFor = (tempId: string): number =>
  rowOf(tempId)?.packageType ?? (isGear(tempId) ? ItemIndex.pteEquipBag : ItemIndex.pBag);

/** Value of `binding` for gear that is bound to the player who picks it up. */
const BINDS_ON_PICKUP = 1;
const rolledFields = (row: GearRow): Partial<Item> => ({
  isBind: row.binding === BINDS_ON_PICKUP ? 1 : 0,
  ...rollGear(row),
});

/** Makes a piece of gear with another level than the level in its row. */
export const makePieceAt = (lv: number, tempId: string): Item =>
  makeItem(tempId, 1, rollGear(rowOf(tempId) as GearRow, lv));

/** Returns the time at which a new item expires; 0: never. */
export const expiryOf = (tempId: string): number =>
  itemLifetimes[tempId] ? svrTime() + itemLifetimes[tempId] : (expiryTimes.get(tempId)?.() ?? 0);

/** Makes a new item with its own id. */
export const makeItem = (tempId: string, count = 1, more: Partial<Item> = {}): Item => ({
  tempId,
  uuid: randomUUID(),
  count,
  currIndexX: -1,
  currIndexY: -1,
  tarIndexX: undefined,
  tarIndexY: undefined,
  isBind: 0,
  isLock: 0,
  isRandomAttr: 0,
  zhanli: 0,
  itemLv: 0,
  needLv: 0,
  source: 0,
  mainAttr: [],
  specificAttr: [],
  appAttr: [],
  forgeAttr: [],
  upgradeJieji: 0,
  refineJieji: 0,
  upgradeEquipLv: 0,
  leapEquipLv: 0,
  lucky: 0,
  stone: 0,
  forgeScore: [],
  reForgeCount: 0,
  huanHEquipId: '',
  overTime: expiryOf(tempId),
  ...(isGear(tempId) && rolledFields(rowOf(tempId) as GearRow)),
  ...more,
});

/** Makes an item that was found in the world. Gear of the first maps is bound, as nobody would buy it. */
export const makeFoundItem = (tempId: string, count = 1, more: Partial<Item> = {}): Item => {
  const row = isGear(tempId) ? (rowOf(tempId) as GearRow) : undefined;
  return makeItem(tempId, count, row && row.itemLv < MIN_ADVENTURE_LEVEL ? { ...more, isBind: 1 } : more);
};
