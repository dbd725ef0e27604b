/*
 * Checks both functions on the same limits, because they choose differently: the text names the
 * last limit that applies, while the number is the smallest one left, as with 2 daily and 9
 * weekly.
 */
import { expect, test } from 'vitest';
import { limitLine, remainingPurchases } from './limits';

const day = (left: number, of = 3) => ({ label: 'Daily', left, of });
const week = (left: number, of = 10) => ({ label: 'Weekly', left, of });

test.each([
  [[], '', Number.POSITIVE_INFINITY],
  [[day(-1, 0), week(-1, 0)], '', Number.POSITIVE_INFINITY],
  [[day(-1, -1)], 'Unlimited', Number.POSITIVE_INFINITY],
  [[day(2), week(-1, 0)], 'Daily: 2/3 left', 2],
  [[day(2), week(9)], 'Weekly: 9/10 left', 2],
  [[day(3), week(0)], 'Weekly: 0/10 left', 0],
])('%j reads "%s" and allows %d more purchases', (limits, line, most) => {
  expect([limitLine(limits), remainingPurchases(limits)]).toEqual([line, most]);
});
