/*
 * Fills the daily and weekly packs of the Welfare hub, and explains the crystals that can pay for
 * them. `addPacks` numbers packs in the order in which they arrive, so the order of the lists sets
 * their `index`.
 */
import { PackList } from '../../src/core/tables/packs.ts';
import { goods } from './items.ts';
import { addPacks, DIAMONDS } from './packs.ts';
import { addHelpText } from './rules.ts';

// The promise about diamonds rests on `canUseYuanJing`: `addPurchases` sets it to 1 unless told
// otherwise, and the purchases of diamonds set it to 0.
addHelpText('yuanjingshuoming', 'Origin Ore', [
  'One Origin Crystal is worth 1 dollar when you buy packs, passes, funds and privileges.',
  '',
  'You need enough crystals for the whole price. They never expire, and they can’t buy diamonds.',
]);

const BREAD = 'I0010004';
const HAM = 'I0010003';

/**
 * Packs of the Welfare hub that are renewed each day or week. They save time, but are never better than what players
 * can find.
 */
addPacks([
  {
    id: '101',
    type: PackList.DAY,
    name: 'Crumbs',
    price: 0,
    limit: '1 a day',
    goods: [
      [BREAD, '5'],
      [goods.boundGold, '500'],
    ],
  },
  {
    id: '102',
    type: PackList.DAY,
    name: 'A Decent Breakfast',
    price: 1,
    oldPrice: 5,
    limit: '3 a day',
    goods: [
      [HAM, '10'],
      [goods.dungeonTicket, '1'],
      [goods.refineStone, '10'],
      [DIAMONDS, '60'],
    ],
  },
  {
    id: '103',
    type: PackList.DAY,
    name: 'The Long Way Round',
    price: 5,
    oldPrice: 10,
    limit: '1 a day',
    goods: [
      [goods.wayHome, '20'],
      [goods.dungeonTicket, '5'],
      [goods.soulEssence, '6'],
      [DIAMONDS, '300'],
    ],
  },
]);

/**
 * Because of `needSign`, `addPacks` gives a pack with `after` the condition "next" instead of
 * "chekqz". The limit is split into the count 1 and the period "week".
 */
const smith = { type: PackList.WEEK, needSign: 'smith', limit: '1 a week' } as const;
// A chain: 112 waits for 111, 113 for 112, and 114 for 113. The last has no `needSign`, so its
// condition is "chekqz". When an id changes, change the `after` that names it, since `addPacks`
// doesn't check that such a pack exists.
addPacks([
  {
    id: '111',
    name: "Smith's Leftovers",
    price: 5,
    oldPrice: 10,
    ...smith,
    goods: [
      [goods.refineStone, '30'],
      [goods.enhancementStone, '40'],
      [DIAMONDS, '300'],
    ],
  },
  {
    id: '112',
    name: "Smith's Better Leftovers",
    price: 10,
    oldPrice: 20,
    after: '111',
    ...smith,
    goods: [
      [goods.refineStone, '70'],
      [goods.enhancementStone, '90'],
      [DIAMONDS, '680'],
    ],
  },
  {
    id: '113',
    name: 'What the Smith Hid',
    price: 20,
    oldPrice: 30,
    after: '112',
    ...smith,
    goods: [
      [goods.refineStone, '150'],
      [goods.enhancementStone, '200'],
      [goods.breakthroughStone, '10'],
      [DIAMONDS, '1280'],
    ],
  },
  {
    id: '114',
    type: PackList.WEEK,
    name: 'For Later',
    price: 30,
    oldPrice: 50,
    after: '113',
    limit: '1 a week',
    goods: [
      [goods.runeTicket, '10'],
      [goods.raidTicket, '5'],
      [goods.luckyCoin, '10'],
      [DIAMONDS, '1980'],
    ],
  },
]);
