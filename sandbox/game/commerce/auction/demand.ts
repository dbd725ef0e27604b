import { MINUTE } from '../../../../src/core/time/time-display.ts';

/** Minutes until somebody buys a piece, at least and at most, by its price as a part of its worth. */
const waits = [
  { price: 0.5, least: 1, most: 3 },
  { price: 1, least: 3, most: 10 },
  { price: 1.5, least: 24 * 60, most: 24 * 60 },
] as const;
/** Nobody wants it for that. */
export const TOO_DEAR = 2;

const timeAt = ({ least, most }: (typeof waits)[number], luck: number): number => least + luck * (most - least);

/** The dearer, the longer it lies there, by leaps. `luck` is a number from 0 to 1. */
export function waitFor(price: number, luck: number): number {
  if (price >= TOO_DEAR) return Number.POSITIVE_INFINITY;
  const [low, high] = price < waits[1].price ? [waits[0], waits[1]] : [waits[1], waits[2]];
  const part = (price - low.price) / (high.price - low.price);
  const least = timeAt(low, luck);
  return MINUTE * least * (timeAt(high, luck) / least) ** part;
}
