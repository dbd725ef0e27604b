/*
 * Checks how texts are filled, split into lists and searched for numbers, including missing values
 * and empty input.
 */
import { expect, it } from 'vitest';
import { StringUtils } from './string-utils';

// The values '' and 0 are filled in like others. Only a missing one leaves its placeholder.
it.each([
  ['Floor {0}', [3], 'Floor 3'],
  ['{1} of {0}', ['ten', 4], '4 of ten'],
  ['%s joined, Lv %d', ['Ava', 12], 'Ava joined, Lv 12'],
  // Names of players may contain placeholders.
  ['%s hits %s', ['$& {0}', "%s $' $1"], "$& {0} hits %s $' $1"],
  ['%s: %s', ['', 0], ': 0'],
  ['%s and %s', ['one'], 'one and %s'],
])('fills %j', (pattern, values, text) => {
  expect(StringUtils.formatStr(pattern, ...values)).toBe(text);
});

it('splits lists in the format of the tables', () => {
  expect(StringUtils.string2NumberArr('1,2;3,4', ';', ',')).toEqual([
    [1, 2],
    [3, 4],
  ]);
  expect(StringUtils.string2Arr('I7:2', ':')).toEqual(['I7', '2']);
  expect(StringUtils.string2NumberArr3('1:2,3|4', '|', ',', ':')).toEqual([[[1, 2], [3]], [[4]]]);
  // Splitting '' directly would give one empty piece, which as a number would be 0.
  expect([StringUtils.string2Arr('', ';'), StringUtils.string2NumberArr(null, ';', ',')]).toEqual([[], []]);
});

it('finds the number of an id', () => {
  // Only the first run of digits counts, so "f2_03" gives 2.
  expect(['m1001', 'f2_03', 'none'].map(StringUtils.extractNumberFromString)).toEqual([1001, 2, 0]);
});
