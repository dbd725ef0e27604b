import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { baseStrengthAt, scoreOfRatings } from '../../../src/items/forging/steps.ts';
import { attributesOf } from '../../../src/items/model/piece.ts';
import type { GearRow } from '../../../src/items/model/rows.ts';
import { rollRandomStats, rollRefinedStats } from './forging/roll-stats.ts';
import type { Item } from './item.ts';
import { randomBelow } from './random.ts';

/** Largest deviation of a piece's main stats from those of its row, as a share. */
const MAX_DEVIATION = 0.1;
/** Number of levels that gear from a dungeon can have above its row, and the larger number for the last rows. */
const MAX_EXTRA_LEVELS = 4;
const LAST_ROWS = { lv: 60, more: 12 };

/**
 * Rolls the random fields of a new piece of gear; none for plain rows. With `lv` the piece has that level, and stats to
 * match.
 */
export function rollGear(row: GearRow, lv?: number): Partial<Item> {
  if (row.random !== 1) return {};
  const luck =
    (1 - MAX_DEVIATION + 2 * MAX_DEVIATION * Math.random()) *
    (lv ? baseStrengthAt(lv) / baseStrengthAt(row.itemLv) : 1);
  const scale = (list: readonly { id: string; value: string | number }[]) =>
    list.map(({ id, value }) => ({ strValue: id, strValue2: `${Math.max(1, Math.round(Number(value) * luck))}` }));
  const { main, specific } = attributesOf({ row, item: { tempId: row.tempId, isRandomAttr: 0 } });
  const isForDungeons = row.pType === ItemIndex.bodyEquip1;
  const more = row.itemLv === LAST_ROWS.lv ? LAST_ROWS.more : MAX_EXTRA_LEVELS;
  const itemLv = lv ?? row.itemLv + (isForDungeons ? randomBelow(more + 1) : 0);
  // Better gear has more stats.
  const lines = row.quality + randomBelow(2);
  const appAttr = rollRandomStats(row, itemLv, Math.min(lines - 1, 4));
  return {
    isRandomAttr: 1,
    itemLv,
    zhanli: Math.round(row.zhanli * luck + scoreOfRatings(appAttr)),
    mainAttr: scale(main),
    specificAttr: scale(specific),
    appAttr,
    ...(row.jingZao === 1 && rollRefinedStats(row, itemLv, lines)),
  };
}
