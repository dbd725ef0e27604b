/*
 * Fills the tables of the merchants: the shop tabs, the articles of four shops, and those of a
 * further shop with its own row type. Articles are short tuples, and their trailing terms for
 * limits, unlocks or payment are laid over default columns to make full rows. Building `shelves`
 * also adds gear, since `addGearOfMaker` adds a row before it returns the id. Ids of articles come
 * from their position, so a new one in the middle of a list shifts the ids of those behind it.
 */
import { RAID_CLEARED_CONDITION, SM_TAB_MAINTYPE, shenMiTab } from '../../src/commerce/merchants/merchant-shops.ts';
import type { MerchantRow, MerchantShopRow, PassArticleRow } from '../../src/commerce/merchants/merchant-tables.ts';
import { FAKE_ITEM } from '../../src/core/constants/codes.ts';
import { NET_ATT } from '../../src/core/record/net-att.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { GearQuality } from './gear.ts';
import { goods } from './items.ts';
import { addGearOfMaker } from './makers.ts';
import { addRows, mergeColumns } from './tables.ts';

/**
 * Each tab is the first part of the `shopId` of its articles.
 */
const { TUANBEN_TAB1, TUANBEN_TAB2, TUANBEN_TAB3, MIJING_TAB1, ZHANLING_TAB1 } = shenMiTab;
const { TUANBEN_TYPE, MIJING_TYPE } = SM_TAB_MAINTYPE;
const { EPIC } = GearQuality;

/** Purchases a week in each shop for raiders. */
export const PURCHASES_PER_WEEK = 5;

/**
 * The position gives the row id, from 1 to 4. The subtype counts within a main type, so it starts
 * at 1 again for the Secret Realm.
 */
const shops: readonly (readonly [mainType: number, subtype: number, name: string])[] = [
  [TUANBEN_TYPE, 1, 'Fort and Palace'],
  [TUANBEN_TYPE, 2, 'The Stacks'],
  [TUANBEN_TYPE, 3, 'The Stable'],
  [MIJING_TYPE, 1, 'Secret Realm'],
];
addRows<MerchantShopRow>(
  DataFileName.ShenMiShopTabData,
  shops.map(([Maintype, subtype, subTypeName], i) => ({ id: i + 1, Maintype, subtype, subTypeName, ignore: 0 })),
);

/**
 * Columns in which an article differs from `usual`. Whatever a term leaves out keeps its default.
 */
type Terms = Partial<MerchantRow>;
/**
 * Several terms can follow the price. The lucky coin has `perWeek(3)` and `perDay(1)`, which don't
 * clash because they set different columns.
 */
type Article = readonly [itemShowId: string, itemCount: number, price: number, ...terms: Terms[]];

/**
 * The daily limit goes into `personLimitMaxCount`, a column whose name doesn't mention the day.
 */
const perDay = (count: number): Terms => ({ personLimitMaxCount: count });
const perWeek = (count: number): Terms => ({ WeekLimitMaxCount: count });
/**
 * One purchase in a character's life. Every piece of makers' gear on the shelves has this term.
 */
const once: Terms = { lifeMaxCount: 1 };
/** The article unlocks when the player has cleared a raid. */
const unlockedBy = (mapId: string): Terms => ({ jiesuo: [RAID_CLEARED_CONDITION], jiesuoPar: [mapId] });

/** Articles by shop, and the currency of the shop. */
// biome-ignore format: a table, one row to a line
const shelves: readonly (readonly [shop: string, money: number, articles: readonly Article[]])[] = [
  [TUANBEN_TAB1, NET_ATT.net_yongqiwenzhang, [
    [addGearOfMaker('Ebb', 'Ring', 30, EPIC), 1, 120, once],
    [addGearOfMaker('Ebb', 'Cloak', 30, EPIC), 1, 120, once, unlockedBy('f4101')],
    [addGearOfMaker('Ebb', 'Necklace', 30, EPIC), 1, 120, once, unlockedBy('f4102')],
    [goods.refineStone, 10, 20, perWeek(5)],
    [goods.soulEssence, 5, 30, perWeek(2)],
    [goods.runeTicket, 1, 60, perWeek(2)],
    [goods.raidTicket, 1, 40, perDay(1)],
    ['I0020030', 3, 20, perWeek(3)],
    [addGearOfMaker('Cider', 'Charm', 30, EPIC), 1, 150, once, unlockedBy('f4201')],
    ['I0020035', 1, 180, perWeek(1), unlockedBy('f4202')],
  ]],
  [TUANBEN_TAB2, NET_ATT.net_heilongCoin, [
    [addGearOfMaker('Margin', 'Ring', 40, EPIC), 1, 120, once],
    [addGearOfMaker('Margin', 'Cloak', 40, EPIC), 1, 120, once],
    [goods.refineStone, 20, 30, perWeek(5)],
    [goods.runeTicket, 2, 60, perWeek(2)],
    [goods.raidTicket, 1, 30, perDay(1)],
    [goods.abyssTicket, 1, 50, perWeek(2)],
    [addGearOfMaker('Margin', 'Necklace', 40, EPIC), 1, 150, once, unlockedBy('f4301')],
    [addGearOfMaker('Margin', 'Charm', 40, EPIC), 1, 150, once, unlockedBy('f4301')],
    [goods.breakthroughStone, 1, 180, perWeek(1), unlockedBy('f4302')],
  ]],
  [TUANBEN_TAB3, NET_ATT.net_guShenCoin, [
    [addGearOfMaker('Bridle', 'Ring', 60, EPIC), 1, 150, once],
    [addGearOfMaker('Bridle', 'Cloak', 60, EPIC), 1, 150, once],
    [goods.refineStone, 30, 30, perWeek(5)],
    [goods.soulEssence, 20, 40, perWeek(3)],
    [goods.abyssTicket, 1, 40, perWeek(3)],
    [goods.breakthroughStone, 1, 90, perWeek(2)],
    [addGearOfMaker('Bridle', 'Necklace', 60, EPIC), 1, 180, once, unlockedBy('f4401')],
    [addGearOfMaker('Bridle', 'Charm', 60, EPIC), 1, 180, once, unlockedBy('f4401')],
    [goods.abyssShard, 10, 120, perWeek(2), unlockedBy('f4402')],
  ]],
  [MIJING_TAB1, NET_ATT.net_mijingCoin, [
    [goods.refineStone, 5, 20, perDay(5)],
    [goods.enhancementStone, 10, 15, perDay(5)],
    [goods.groupTicket, 1, 25, perDay(2)],
    [goods.soulEssence, 5, 40, perWeek(5)],
    [goods.runeTicket, 1, 50, perWeek(5)],
    [goods.abyssShard, 5, 60, perWeek(4)],
    [goods.luckyCoin, 1, 30, perWeek(3), perDay(1)],
    [goods.breakthroughStone, 1, 150, perWeek(2)],
    ['I0020034', 1, 80, perWeek(2)],
    [goods.lesson, 10, 10],
  ]],
];

/**
 * Defaults for an article without terms, such as the lessons in the Secret Realm. Rows that don't
 * replace the two lists share these same arrays, so they must not be changed in place.
 */
const usual = { personLimitMaxCount: 0, WeekLimitMaxCount: 0, lifeMaxCount: 0, jiesuo: [], jiesuoPar: [] };

// `shopId` counts from 1 and `index` from 0. The Ebb Cloak, second on its shelf, gets a `shopId`
// ending in `_2`, `index` 1, `lifeMaxCount` 1 and `jiesuoPar` `['f4101']`. The terms must be
// spread after `usual`, or the defaults would wipe out every limit and unlock.
addRows<MerchantRow>(
  DataFileName.ShenMiShopData,
  shelves.flatMap(([shop, moneyType, articles]) =>
    articles.map(([itemShowId, itemCount, currPrice, ...terms], index) => ({
      shopId: `${shop}_${index + 1}`,
      index,
      itemShowId,
      itemCount,
      currPrice,
      moneyType,
      ...usual,
      ...mergeColumns(terms),
    })),
  ),
);

/**
 * Replaces both payment columns, so that an article costs bound gold instead of the shop's coin.
 * `moneyType` is a number, hence the conversion of the id.
 */
const GOLD = { itemType: '', moneyType: Number(goods.boundGold) };
/**
 * Sets two columns, because `maxBuyCount` would otherwise stay at its default of 99.
 * `perSeason(3)` makes both 3.
 */
const perSeason = (count: number): Partial<PassArticleRow> => ({ phaseMaxCount: count, maxBuyCount: count });
/**
 * Lowers `maxBuyCount` to 1 as well, to agree with the limit for life.
 */
const forever: Partial<PassArticleRow> = { lifelongMaxCount: 1, maxBuyCount: 1 };

// biome-ignore format: a table, one row to a line
const honours: readonly (readonly [itemId: string, count: number, price: number, ...terms: Partial<PassArticleRow>[]])[] = [
  ['I0020035', 1, 120, forever],
  ['I0020034', 1, 40, perSeason(3)],
  [goods.breakthroughStone, 1, 60, perSeason(2)],
  [goods.runeTicket, 1, 20, perSeason(5)],
  [goods.luckyCoin, 1, 10, perSeason(10)],
  [goods.refineStone, 5, 10, perSeason(20)],
  [goods.raidTicket, 1, 15, perSeason(4)],
  [goods.soulEssence, 5, 15, perSeason(10)],
  [goods.lesson, 5, 3],
  [goods.wayHome, 5, 250, GOLD],
];

// Defaults come first and terms last, so that terms win. Lessons have no terms and keep 99 for
// `maxBuyCount` and 0 for the other two limits. The way home only changes how it is paid, so it
// keeps the same limits.
addRows<PassArticleRow>(
  DataFileName.ZhanlingShopData,
  honours.map(([itemId, itemCount, currPrice, ...terms], index) => ({
    shopId: `${ZHANLING_TAB1}_${index + 1}`,
    itemId,
    itemShowId: itemId,
    itemCount,
    index,
    currPrice,
    itemType: FAKE_ITEM.ZHANLING_COIN,
    moneyType: 0,
    maxBuyCount: 99,
    lifelongMaxCount: 0,
    phaseMaxCount: 0,
    ...mergeColumns(terms),
  })),
);
