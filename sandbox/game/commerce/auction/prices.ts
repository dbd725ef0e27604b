import { DIAMONDS } from '../../../../src/commerce/auction/money.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Item } from '../../items/goods.ts';
import { worthOf } from './worth.ts';

/** Nobody gives less or asks for more, as a part of the worth. */
const LEAST = 0.5;
const MOST = 3;
const GOLD_FOR_A_DIAMOND = 100;

const rateOf = (type: number): number => (type === DIAMONDS ? GOLD_FOR_A_DIAMOND : 1);

export const toGold = (price: number, type: number): number => price * rateOf(type);

/** What somebody asks for a piece, as a part of its worth. */
export const partOf = (item: Item, price: number, type: number): number => toGold(price, type) / worthOf(item);

/** The other way round. */
export const toPrice = (gold: number, type: number): number => Math.max(1, Math.round(gold / rateOf(type)));

export function boundsOf(item: Item, type: number): { min: number; max: number } {
  const worth = worthOf(item);
  return { min: toPrice(worth * LEAST, type), max: toPrice(worth * MOST, type) };
}

export const within = ({ min, max }: { min: number; max: number }, price: number): number =>
  Math.min(max, Math.max(min, price));

/** People like round numbers: 12,400 is 12,000. */
export function rounded(price: number): number {
  const step = 10 ** Math.max(0, Math.floor(Math.log10(price)) - 1);
  return Math.max(1, Math.round(price / step) * step);
}

export const currencyOf = (type: number) => `${type === DIAMONDS ? NET_ATT.net_gold : NET_ATT.net_money}`;

export { proceedsOf } from '../../../../src/commerce/auction/money.ts';
