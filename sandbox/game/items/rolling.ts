import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { attributesOf } from '../../../src/items/model/piece.ts';
import type { GearRow } from '../../../src/items/model/rows.ts';
import { vocations } from '../../tables/characters.ts';
import { amountOf, ratings } from '../../tables/gear.ts';
import type { Item } from './goods.ts';
import { below, pick } from './luck.ts';

/** How far a piece may be from what its row says. */
const SPREAD = 0.1;
/** So many levels more than in its row, and more at the end of the road. */
const MORE = 4;
const LAST = { lv: 60, more: 12 };

/** Attack power counts whole: many small gains would be too much of it. */
const refinable = ratings.filter((id) => id !== 'attackStrenVal');

/** What makes a piece another than all others of its name; nothing for plain ones. */
export function roll(row: GearRow): Partial<Item> {
  if (row.random !== 1) return {};
  const luck = 1 - SPREAD + 2 * SPREAD * Math.random();
  const scale = (list: readonly { id: string; value: string | number }[]) =>
    list.map(({ id, value }) => ({ strValue: id, strValue2: `${Math.max(1, Math.round(Number(value) * luck))}` }));
  const { main, specific } = attributesOf({ row, item: { tempId: row.tempId, isRandomAttr: 0 } });
  const isForDungeons = row.pType === ItemIndex.bodyEquip1;
  const more = row.itemLv === LAST.lv ? LAST.more : MORE;
  return {
    isRandomAttr: 1,
    itemLv: row.itemLv + (isForDungeons ? below(more + 1) : 0),
    zhanli: Math.round(row.zhanli * luck),
    mainAttr: scale(main),
    specificAttr: scale(specific),
    appAttr: ratings.slice(0, 1 + below(ratings.length)).map((strValue) => ({
      strValue,
      strValue2: `${amountOf(strValue, row.zhanli * luck)}`,
    })),
    ...(row.jingZao === 1 && refined(row)),
  };
}

/** Refined a little already, when it is found. */
function refined(row: GearRow): Partial<Item> {
  const forgeAttr = Array.from({ length: 2 + below(5) }, () => {
    const attrName = pick(refinable);
    const quality = below(3);
    return { attrName, attrParam: `${amountOf(attrName, (row.zhanli * (1 + quality)) / 20)}`, quality };
  });
  const score = forgeAttr.reduce((sum, { quality }) => sum + 10 * (1 + quality), 0);
  return { forgeAttr, forgeScore: vocations.map(() => score) };
}
