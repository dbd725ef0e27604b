/*
 * Builds the packs and table rows for offers tied to a level, to the first victory in a raid, or
 * to new players. The level table and the raid parts each feed both the packs on sale and the rows
 * that describe the offers, so both sides share the same ids. The exported maps then lead from a
 * level or a raid to an offer, and from there to its packs. Everything is registered while the
 * module loads.
 */
import {
  type NewbieGiftRow,
  OfferType,
  type TimedBundleRow,
  type TimedPackRow,
} from '../../src/commerce/offers/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { allDungeons } from './dungeons/all-dungeons.ts';
import { HEIRLOOM_OFFER } from './heirloom-gifts.ts';
import { goods } from './items.ts';
import { addPacks, DIAMONDS } from './packs.ts';
import { addRows } from './tables.ts';

type Goods = readonly (readonly [id: string, count: string])[];

const { refineStone, enhancementStone, runeTicket, luckyCoin, soulEssence, lesson, raidTicket, boundGold } = goods;
const LORE = 'I0020030';
const BOX = 'I0020034';

// Offers for reaching a level

// biome-ignore format: a table, one row to a line
const levels: readonly (readonly [lv: number, price: number, oldPrice: number, rebate: number, ...Goods])[] = [
  [10, 1, 5, 60, [enhancementStone, '10'], [LORE, '3'], [boundGold, '2000']],
  [20, 1, 5, 60, [enhancementStone, '15'], [refineStone, '5'], [LORE, '5'], [boundGold, '4000']],
  [30, 5, 20, 300, [refineStone, '15'], [runeTicket, '5'], [BOX, '1'], [LORE, '8']],
  [40, 5, 20, 300, [refineStone, '20'], [runeTicket, '8'], [BOX, '2'], [LORE, '12']],
  [50, 10, 30, 680, [refineStone, '40'], [luckyCoin, '5'], [BOX, '3'], [runeTicket, '10']],
  [60, 10, 30, 680, [soulEssence, '20'], [luckyCoin, '8'], [BOX, '3'], [raidTicket, '3']],
];

/**
 * Level 30 gives the id 61030. Pack, table row and offer plan all use this id, so no level may
 * occur twice in the list.
 */
const packAt = (lv: number) => `${61_000 + lv}`;

// The rebate joins the goods as diamonds: the pack for level 10 holds its three listed goods and
// 60 diamonds.
addPacks(
  levels.map(([lv, price, , rebate, ...things]) => ({
    id: packAt(lv),
    name: `Lv.${lv} Pack`,
    price,
    limit: '1',
    goods: [...things, [DIAMONDS, `${rebate}`]],
  })),
);
// Both percentages come from the two prices. A price of 1 instead of 5 gives 80% off and 500%
// value; 10 instead of 30 gives 67% and 300%.
addRows<TimedPackRow>(
  DataFileName.limitNormalGifData,
  levels.map(([lv, price, oldPrice, rebate]) => ({
    id: packAt(lv),
    oldPrice,
    rebate,
    off: `${Math.round(100 * (1 - price / oldPrice))}%`,
    value: `${Math.round((100 * oldPrice) / price)}%`,
  })),
);

// Offers for the first victory in a raid

// biome-ignore format: a table, one row to a line
const bundleParts: readonly (readonly [price: number, Goods])[] = [
  [1, [[raidTicket, '1'], [enhancementStone, '10'], [DIAMONDS, '60']]],
  [5, [['I0010013', '20'], [LORE, '10'], [DIAMONDS, '300']]],
  [10, [[refineStone, '30'], [soulEssence, '10'], [DIAMONDS, '680']]],
];
/**
 * Price of the pack with all parts. Bought one by one, they cost 1 + 5 + 10 = 16.
 */
const ALL = 10;

/**
 * offersByRaid pairs this list with the bundles by index, so both need the same order and length.
 */
const raids = [...allDungeons.values()].filter(({ raid }) => raid && !raid.isAbyss);
export const bundles: readonly TimedBundleRow[] = raids.map(({ name }, i) => {
  // Each raid takes ten ids. The second one has the offer 62010, the parts 62011 to 62013 and the
  // full pack 62014, so a bundle has room for eight parts at most.
  const first = 62_001 + 10 * i;
  const gifts = bundleParts.map((_, part) => `${first + part}`);
  return {
    id: `${first - 1}`,
    name: `After ${name.replace(/^The /, 'the ')}`,
    gifts,
    all: `${first + bundleParts.length}`,
  };
});
// The full pack joins the goods of the parts without adding them up, so diamonds appear in it
// three times: 60, 300 and 680.
addPacks(
  bundles.flatMap(({ name, gifts, all }) => [
    ...bundleParts.map(([price, things], i) => ({ id: gifts[i]!, name, price, goods: things, limit: '1' as const })),
    { id: all, name, price: ALL, goods: bundleParts.flatMap(([, things]) => things), limit: '1' as const },
  ]),
);
addRows<TimedBundleRow>(DataFileName.limitSpecialGifData, bundles);

// Offers for new players

export const NEWBIE_GIFT = '63001';
export const NEWBIE_DAYS = 3;
addPacks([
  {
    id: NEWBIE_GIFT,
    name: 'Newbie Gift',
    price: 1,
    limit: '1',
    isClaimed: true,
    goods: [
      [lesson, '10'],
      [enhancementStone, '10'],
      [DIAMONDS, '60'],
    ],
  },
]);
addRows<NewbieGiftRow>(DataFileName.VotLimitGiftData, [{ id: NEWBIE_GIFT, days: NEWBIE_DAYS }]);

/** Packs of an offer. */
export interface OfferPlan {
  type: OfferType;
  packs: readonly string[];
  /** Pack that contains all the others. */
  all?: string;
}
export const offerPlans: ReadonlyMap<string, OfferPlan> = new Map<string, OfferPlan>([
  ...levels.map(([lv]) => [packAt(lv), { type: OfferType.pack, packs: [packAt(lv)] }] as const),
  ...bundles.map(({ id, gifts, all }) => [id, { type: OfferType.bundle, packs: gifts, all }] as const),
  [HEIRLOOM_OFFER, { type: OfferType.heirloom, packs: [HEIRLOOM_OFFER] }],
]);
const HEIRLOOMS_OPEN = 15;
export const offersByLevel: readonly (readonly [lv: number, id: string])[] = [
  ...levels.map(([lv]) => [lv, packAt(lv)] as const),
  [HEIRLOOMS_OPEN, HEIRLOOM_OFFER],
];
export const offersByRaid: ReadonlyMap<string, string> = new Map(raids.map(({ id }, i) => [id, bundles[i]!.id]));
