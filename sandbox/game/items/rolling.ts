import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { scoreOfRatings, worthAt } from '../../../src/items/forging/steps.ts';
import { attributesOf } from '../../../src/items/model/piece.ts';
import type { GearRow } from '../../../src/items/model/rows.ts';
import { plainlyRefined, reforged } from './forging/lines.ts';
import type { Item } from './goods.ts';
import { below } from './luck.ts';

/** How far a piece may be from what its row says. */
const SPREAD = 0.1;
/** So many levels more than in its row, and more at the end of the road. */
const MORE = 4;
const LAST = { lv: 60, more: 12 };

/**
 * What makes a piece another than all others of its name; nothing for plain ones. With a level of its own it has as much
 * more of everything.
 */
export function roll(row: GearRow, lv?: number): Partial<Item> {
  if (row.random !== 1) return {};
  const luck = (1 - SPREAD + 2 * SPREAD * Math.random()) * (lv ? worthAt(lv) / worthAt(row.itemLv) : 1);
  const scale = (list: readonly { id: string; value: string | number }[]) =>
    list.map(({ id, value }) => ({ strValue: id, strValue2: `${Math.max(1, Math.round(Number(value) * luck))}` }));
  const { main, specific } = attributesOf({ row, item: { tempId: row.tempId, isRandomAttr: 0 } });
  const isForDungeons = row.pType === ItemIndex.bodyEquip1;
  const more = row.itemLv === LAST.lv ? LAST.more : MORE;
  const itemLv = lv ?? row.itemLv + (isForDungeons ? below(more + 1) : 0);
  // Better gear has more of everything.
  const lines = row.quality + below(2);
  const appAttr = reforged(row, itemLv, Math.min(lines - 1, 4));
  return {
    isRandomAttr: 1,
    itemLv,
    zhanli: Math.round(row.zhanli * luck + scoreOfRatings(appAttr)),
    mainAttr: scale(main),
    specificAttr: scale(specific),
    appAttr,
    ...(row.jingZao === 1 && plainlyRefined(row, itemLv, lines)),
  };
}
