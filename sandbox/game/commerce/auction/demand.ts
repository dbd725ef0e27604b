import { MINUTE } from '../../../../src/core/time/time-display.ts';

/**
 * Minutes until a simulated player buys a piece, at least and at most, by the price as a share of the piece's value.
 */
const sellingTimes = [
  { price: 0.5, least: 1, most: 3 },
  { price: 1, least: 3, most: 10 },
  { price: 1.5, least: 24 * 60, most: 24 * 60 },
] as const;
/** Price from which nobody buys a piece, as a share of the piece's value. */
export const UNSELLABLE_PRICE = 2;

const timeAt = ({ least, most }: (typeof sellingTimes)[number], luck: number): number => least + luck * (most - least);

/** Milliseconds until a piece is sold. A higher price means a much longer time. `luck`: random number from 0 to 1. */
export function timeUntilSold(price: number, luck: number): number {
  if (price >= UNSELLABLE_PRICE) return Number.POSITIVE_INFINITY;
  const [low, high] =
    price < sellingTimes[1].price ? [sellingTimes[0], sellingTimes[1]] : [sellingTimes[1], sellingTimes[2]];
  const part = (price - low.price) / (high.price - low.price);
  const least = timeAt(low, luck);
  return MINUTE * least * (timeAt(high, luck) / least) ** part;
}
