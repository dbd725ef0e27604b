/*
 * Adds the rows for scrolls, containers and a few loose things to the goods table as soon as it is
 * imported. Each row spreads a set of shared columns and then adds its own, so a row can override
 * what its kind sets. Rows refer to other goods by id: the locked chest names the key in its
 * `useCost`, and the boxes list their choices. The amount in the purse and the lifetime of the
 * lantern are exported as well, for code that needs the same numbers.
 */
import { addGoods, BOX, goods, itemSources, MATERIAL } from './items.ts';

/**
 * Spread first in a row, so that columns such as `canBatch` and `desc` come on top of it.
 */
const SCROLL = { mainType: 6, mainTypeName: 'Scroll', canUse: 1 } as const;

/** Bound gold in a purse. */
export const PURSE_GOLD = 500;
/** Items that expire, and their lifetimes in milliseconds. */
export const itemLifetimes: Readonly<Record<string, number>> = { I0020036: 3_600_000 };

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0020012', 1, 'Scroll of the Way Home', 'scroll', { ...SCROLL, canBatch: 0, desc: 'Brings you back to the camp where you set out.' }],
  ['I0020030', 2, 'Scroll of Lore', 'scroll2', { ...SCROLL, desc: 'Gives 5% of the XP for your next level.' }],
  ['I0020031', 1, 'Purse of Gold', 'pouch', { ...BOX, desc: `Holds ${PURSE_GOLD} Bound Gold. Somebody has lost it.`, holds: [[goods.boundGold, `${PURSE_GOLD}`]] }],
  ['I0020032', 2, 'Iron Key', 'key1', { ...MATERIAL, desc: 'Opens an Iron Chest.', ways: [itemSources.workshop] }],
  ['I0020033', 2, 'Iron Chest', 'chest1', { ...BOX, desc: 'Epic or Legendary gear for your level. It is locked, and something rattles in it.', useCost: [['I0020032', '1']] }],
  ['I0020034', 3, "Traveller's Box", 'chest2', { ...BOX, desc: 'Choose one thing, and leave the rest for the next traveller.', choice: [['I0010001', '10'], ['I0020005', '5'], ['I0020030', '3'], ['I0030040', '20']] }],
  ['I0020035', 4, 'Long Night Armory', 'chest3', { ...BOX, desc: 'Choose one piece of Gear.', choice: [['E2103001', '1'], ['E2103008', '1'], ['E2103009', '1'], ['E2103005', '1'], ['E2103012', '1'], ['E2103048', '1']] }],
  ['I0020036', 2, 'Warm Lantern', 'lantern', { ...MATERIAL, desc: 'Somebody has lit it for you. For an hour it warms your heart, and nothing else.' }],
]);
