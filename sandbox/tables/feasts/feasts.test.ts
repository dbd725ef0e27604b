import { expect, test } from 'vitest';
import { tabOf } from '../../../src/commerce/events/feast.ts';
import { treasure } from '../../../src/commerce/events/feasts/treasure.ts';
import type { ChainRow } from '../../../src/commerce/events/tables.ts';
import { tables } from '../tables.ts';
import './feasts.ts';

test('a free bundle follows each one that is paid for', () => {
  const prices = (tables.get(tabOf(treasure, 'chain')!.table) as unknown as ChainRow[]).map((row) => row.currPrice);
  expect(prices.some(Boolean)).toBe(true);
  expect(prices.filter((price, i) => price && prices[i + 1] !== 0)).toEqual([]);
});
