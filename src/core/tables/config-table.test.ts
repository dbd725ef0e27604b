/*
 * Decodes small tables from text and compares their rows: first single fields of each column type,
 * then lines of unusual length, then rows with equal keys.
 */
import { expect, it } from 'vitest';
import { decodeTable } from './config-table';

/**
 * Tables are split only at "\r\n", so a lone "\n" stays part of a field.
 */
const lines = (...texts: string[]) => texts.join('\r\n');
const rowsOf = (...texts: string[]) => decodeTable(lines(...texts))?._array;

// Types ignore case. Up to three separators may follow a list type; "array|;,:" has four, so like
// the unknown type "date" it gets no parser and its column is left out.
it.each([
  ['number', '12', 12],
  ['number', ' 3.5 ', 3.5],
  ['number', '0', 0],
  ['number', '', null],
  ['number', 'many', Number.NaN],
  ['INT', '-7', -7],
  ['float', '007', 7],
  ['string', '', ''],
  ['string', '007', '007'],
  ['string', 'one\\ntwo\\three', 'one\ntwo\\three'],
  ['string', 'a lone\nline feed', 'a lone\nline feed'],
  ['numbers', '1;2', [1, 2]],
  ['ints', '', []],
  ['numbers|', '5|6|7', [5, 6, 7]],
  [
    'Numbers;,',
    '1,2;3,4',
    [
      [1, 2],
      [3, 4],
    ],
  ],
  ['numbers|;,', '1,2;3|4', [[[1, 2], [3]], [[4]]]],
  ['array', 'a;b', ['a', 'b']],
  [
    'array;,',
    'I1,2;I2,5',
    [
      ['I1', '2'],
      ['I2', '5'],
    ],
  ],
  ['array|;,', '', []],
  ['array|;,:', 'a', undefined],
  ['date', '2026', undefined],
])('a field of the type %s reads %j as %j', (type, field, value) => {
  expect(rowsOf('key`value', `string\`${type}`, `k\`${field}`)).toStrictEqual([
    value === undefined ? { key: 'k' } : { key: 'k', value },
  ]);
});

// The final '' adds a line end, which counts as the required third line but gives no row. A
// missing field leaves its column out, while the empty one in "y`" gives null.
it.each([
  ['no line after the types: no table', ['id`a', 'string`number'], undefined],
  ['an empty one: no rows', ['id`a', 'string`number', ''], []],
  ['a last line without an end', ['id`a', 'string`number', 'x`1'], [{ id: 'x', a: 1 }]],
  ['a short row lacks its last columns', ['id`a`b', 'string`number`number', 'x`1', ''], [{ id: 'x', a: 1 }]],
  ['a long row loses its last fields', ['id`a', 'string`number', 'x`1`2', ''], [{ id: 'x', a: 1 }]],
  ['a line without a separator is no row', ['id`a', 'string`number', 'x', 'y`', ''], [{ id: 'y', a: null }]],
])('%s', (_, texts, rows) => {
  expect(rowsOf(...texts)).toStrictEqual(rows);
});

it('finds a row by the text of its first field, the last of equal ones', () => {
  const table = decodeTable(lines('id`a', 'number`string', '007`first', '007`second', ''))!;
  // Has to come before `_array` is read: this parses just one row, and parsing the rest must then
  // reuse that object.
  const row = table.get('007');
  expect(table._array).toHaveLength(2);
  expect(table._array[1]).toBe(row);
  // The key is the text "007", although the id in the row is the number 7.
  expect([table._cacheMap.get('007'), table._cacheMap.get('7')]).toEqual([{ id: 7, a: 'second' }, undefined]);
});
