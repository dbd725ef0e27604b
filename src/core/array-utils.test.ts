/*
 * Checks list helpers that sort, shuffle, remove and split.
 */
import { expect, it } from 'vitest';
import { ArrayUtils } from './array-utils';

it('sorts by several fields, each ascending or descending', () => {
  const list = [
    { id: 2, lv: 5 },
    { id: 3, lv: 9 },
    { id: 1, lv: 5 },
  ];
  // Highest `lv` first; the two with 5 follow by rising `id`.
  expect(ArrayUtils.sortByFields(list, ['lv', 'id'], [false, true])).toBe(list);
  expect(list.map(({ id }) => id)).toEqual([3, 1, 2]);
});

it('moves every element when it shuffles a list', () => {
  const list = [0, 1, 2, 3, 4, 5];
  // Every random outcome passes, because each element after the first swaps with an earlier one.
  ArrayUtils.shuffle(list);
  expect(list.some((value, place) => value === place)).toBe(false);
  expect(list.toSorted()).toEqual([0, 1, 2, 3, 4, 5]);
});

it('removes one element, and splits a list into parts', () => {
  const list = [1, 2, 3, 2, 4, 5, 6, 7];
  expect([ArrayUtils.removeByValue(list, 2), ArrayUtils.removeByValue(list, 9)]).toEqual([2, null]);
  // Seven elements remain, because only the first 2 was removed.
  expect(ArrayUtils.splitArrayIntoFixedLength(list, 3)).toEqual([[1, 3, 2], [4, 5, 6], [7]]);
});
