import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { type GiftRow, PackList, type RechargeRow } from '../../src/core/tables/packs.ts';
import { addRows } from './tables.ts';

// Purchases for real money, and packs

export const DIAMONDS = '10003';
export const ORIGIN_CRYSTAL = '11003';

/** Prices in whole units, and as stores abroad show them. */
export const prices = [
  [1, '0.99'],
  [5, '4.99'],
  [10, '9.99'],
  [15, '14.99'],
  [20, '19.99'],
  [30, '29.99'],
  [50, '49.99'],
  [100, '99.99'],
] as const;
addRows<{ price: string; usPrice: string; payId: string; payIosId: string }>(
  DataFileName.HaiWaiPriceData,
  prices.map(([price, usPrice]) => ({
    price: `${price}`,
    usPrice,
    payId: `v${price}`,
    payIosId: `ios_v${price}`,
  })),
);

// Purchases

/** Purchase that is added: it needs an id and a price. */
type Purchase = Pick<RechargeRow, 'id' | 'rmb' | 'name'> & Partial<RechargeRow>;

export const purchases = new Map<string, RechargeRow>();

export function addPurchases(list: readonly Purchase[]): void {
  const rows = list.map(
    ({ id, ...purchase }): RechargeRow => ({
      id,
      goodsType: 0,
      showType: 1,
      platformId: '',
      gold: 0,
      money: 0,
      canUseYuanJing: 1,
      goodId: '',
      phoneType: 0,
      magicPars: [],
      src: '',
      douyin: `${purchase.rmb * 10}`,
      desc: '',
      ...purchase,
    }),
  );
  for (const row of rows) purchases.set(row.id, row);
  addRows<RechargeRow>(DataFileName.RechargeData, rows);
}

/** Purchases of diamonds: the price, and the amount. */
const steps = [
  [1, 60],
  [5, 300],
  [10, 680],
  [20, 1280],
  [50, 3280],
  [100, 6480],
] as const;

/** Prefixes of purchase ids, and the platforms that use them. Browsers and other programs have lists of their own. */
const lists = [
  ['100', ''],
  ['110', 'qovexwx'],
] as const;
for (const [prefix, platformId] of lists)
  addPurchases(
    steps.map(([rmb, gold], i) => ({
      id: `${prefix}${i + 1}`,
      name: `${gold.toLocaleString('en')} Diamonds`,
      platformId,
      goodsType: 1,
      rmb,
      gold,
      src: `heap_${i}`,
      canUseYuanJing: 0,
      magicPars: [[[Number(DIAMONDS), gold]]],
    })),
  );

// Purchases that belong to a single feature
addPurchases([
  { id: '2101', rmb: 10, name: 'Battle Pass' },
  { id: '2102', rmb: 5, name: 'Hunter Supply' },
  { id: '2103', rmb: 5, name: 'Career Supply' },
]);

// Packs

/** Pack that is added. It becomes a row in both tables: purchases and packs. */
interface Pack extends Partial<Omit<GiftRow, 'itemId' | 'limit'>> {
  id: string;
  name: string;
  /** Price in whole units. 0: the pack is free. */
  price: number;
  goods: GiftRow['itemId'];
  /** Purchases for each account: "3 a day", "15 a week", or "1" for ever. Default: unlimited. */
  limit?: `${number}` | `${number} a ${'day' | 'week'}`;
  /** Pack that must be sold out before this one is offered. */
  after?: string;
  /** The pack's feature gives the items when the player claims them. */
  isClaimed?: boolean;
  /** Values in which the purchase differs from those of other packs. */
  purchase?: Partial<RechargeRow>;
}

export interface PackRow extends GiftRow {
  each: 'day' | 'week' | 'ever';
  after?: string;
  isClaimed?: boolean;
}

/** Packs by their ids. */
export const packs = new Map<string, PackRow>();

/**
 * Columns by which the client knows a pack that follows another one: it takes that pack's place, or stands beside it.
 */
const conditionOf = (after?: string, sign?: string) =>
  after ? { buyCondition: [sign ? 'next' : 'chekqz'], buyConditionPars: [after] } : {};

export function addPacks(list: readonly Pack[]): void {
  for (const { id, goods, limit = '', after, isClaimed, purchase, ...pack } of list) {
    const { name, price } = pack;
    if (packs.has(id)) throw new Error(`two packs ${id}`);
    const [count, each = 'ever'] = limit.split(' a ') as [string, PackRow['each']?];
    const row: GiftRow = {
      id,
      type: PackList.NONE,
      oldPrice: 0,
      goodId: `pack_${id}`,
      index: packs.size,
      ignore: 0,
      needSign: '',
      itemId: goods,
      limit: Number(count || -1),
      buyCondition: [],
      buyConditionPars: [],
      ...conditionOf(after, pack.needSign),
      ...pack,
    };
    packs.set(id, { ...row, each, after, isClaimed });
    addRows<GiftRow>(DataFileName.GiftData, [row]);
    const { goodId } = row;
    if (price) addPurchases([{ id: `8${id.padStart(6, '0')}`, name, rmb: price, goodId, phoneType: 2, ...purchase }]);
  }
}

addPacks(
  steps.map(([price, gold], i) => ({
    id: `${27001 + i}`,
    name: 'Origin Crystals',
    price,
    goods: [[ORIGIN_CRYSTAL, `${price}`]],
    purchase: {
      id: `170${i + 1}`,
      goodsType: 17,
      canUseYuanJing: 0,
      src: `heap_${i}`,
      magicPars: [[[Number(DIAMONDS), gold]]],
    },
  })),
);
