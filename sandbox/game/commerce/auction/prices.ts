import { DIAMOND_TYPE } from '../../../../src/commerce/auction/money.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Item } from '../../items/item.ts';
import { worthOf } from './worth.ts';

/** Lowest and highest price of a piece, as a share of the piece's value. */
const MIN_PRICE_SHARE = 0.5;
const MAX_PRICE_SHARE = 3;
const GOLD_PER_DIAMOND = 100;

const rateOf = (type: number): number => (type === DIAMOND_TYPE ? GOLD_PER_DIAMOND : 1);

export const toGold = (price: number, type: number): number => price * rateOf(type);

/** Price as a share of the piece's value. */
export const priceShare = (item: Item, price: number, type: number): number => toGold(price, type) / worthOf(item);

/** Converts gold to a price in a currency. */
export const toPrice = (gold: number, type: number): number => Math.max(1, Math.round(gold / rateOf(type)));

export function priceLimits(item: Item, type: number): { min: number; max: number } {
  const worth = worthOf(item);
  return { min: toPrice(worth * MIN_PRICE_SHARE, type), max: toPrice(worth * MAX_PRICE_SHARE, type) };
}

export const clampPrice = ({ min, max }: { min: number; max: number }, price: number): number =>
  Math.min(max, Math.max(min, price));

/** Rounds a price to two digits: 12,400 becomes 12,000. */
export function roundPrice(price: number): number {
  const step = 10 ** Math.max(0, Math.floor(Math.log10(price)) - 1);
  return Math.max(1, Math.round(price / step) * step);
}

export const currencyOf = (type: number) => `${type === DIAMOND_TYPE ? NET_ATT.net_gold : NET_ATT.net_money}`;

export { proceedsOf } from '../../../../src/commerce/auction/money.ts';
