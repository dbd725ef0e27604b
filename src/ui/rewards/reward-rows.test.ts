/*
 * Checks row lengths on both sides of the limits at 5 and 10, and that no reward is lost or
 * reordered.
 */
import { expect, test } from 'vitest';
import { dealData } from './reward-rows';

test.each([
  [0, []],
  [5, [5]],
  [6, [3, 3]],
  [7, [3, 4]],
  [10, [5, 5]],
  [11, [5, 5, 1]],
  [23, [5, 5, 5, 5, 3]],
])('%i rewards', (count, lengths) => {
  const list = Array.from({ length: count }, (_, i) => i);
  const rows = dealData(list);
  expect(rows.map(({ length }) => length)).toEqual(lengths);
  expect(rows.flat()).toEqual(list);
});
