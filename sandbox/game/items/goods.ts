import { randomUUID } from 'node:crypto';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { OwnPiece } from '../../../src/items/model/piece.ts';
import type { GearRow, GoodsRow } from '../../../src/items/model/rows.ts';
import type { Body } from '../../../src/net/bodies.ts';
import { ADVENTURE } from '../../tables/gear.ts';
import { endings } from '../../tables/items.ts';
import { lasting } from '../../tables/scrolls-and-boxes.ts';
import { tables } from '../../tables/tables.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { svrTime } from '../server/clock.ts';
import { roll } from './rolling.ts';

export type Item = Body<'ItemInfo'>;
type Row = GearRow | GoodsRow;

/** So many lie in one slot. */
export const STACK = 999;

export const isGear = (tempId: string): boolean => tempId.startsWith('E') || tempId.startsWith('F');

/** A table to which somebody has added rows is another one. */
const byId = oneForEach((rows: readonly object[]) => new Map((rows as Row[]).map((row) => [row.tempId, row])));

export function rowOf(tempId: string): Row | undefined {
  const rows = tables.get(isGear(tempId) ? DataFileName.Equip : DataFileName.Item);
  return rows && byId(rows).get(tempId);
}

export function pieceOf(item: Item | undefined): OwnPiece | undefined {
  const row = item && isGear(item.tempId) ? (rowOf(item.tempId) as GearRow | undefined) : undefined;
  return row && { row, item: item! };
}

/** The bag where it belongs. */
export const bagFor = (tempId: string): number =>
  rowOf(tempId)?.packageType ?? (isGear(tempId) ? ItemIndex.pteEquipBag : ItemIndex.pBag);

/** Some gear belongs to whoever picks it up. */
const BINDS_ON_PICKUP = 1;
const asFound = (row: GearRow): Partial<Item> => ({
  isBind: row.binding === BINDS_ON_PICKUP ? 1 : 0,
  ...roll(row),
});

/** A piece of gear of a level that its row doesn't know. */
export const makePieceAt = (lv: number, tempId: string): Item =>
  makeItem(tempId, 1, roll(rowOf(tempId) as GearRow, lv));

/** When one that comes now ends by itself; 0: never. */
export const endOf = (tempId: string): number =>
  lasting[tempId] ? svrTime() + lasting[tempId] : (endings.get(tempId)?.() ?? 0);

/** One that nobody has had before. */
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
  overTime: endOf(tempId),
  ...(isGear(tempId) && asFound(rowOf(tempId) as GearRow)),
  ...more,
});

/** One as it is found. Nobody would buy gear of the first places: it belongs to whoever finds it. */
export const makeFind = (tempId: string, count = 1, more: Partial<Item> = {}): Item => {
  const row = isGear(tempId) ? (rowOf(tempId) as GearRow) : undefined;
  return makeItem(tempId, count, row && row.itemLv < ADVENTURE ? { ...more, isBind: 1 } : more);
};
