/*
 * Holds the paid packs for returning players to the promise about their worth. Importing the store
 * for its side effects puts articles into the shop table, from which the test takes its prices.
 */
import { expect, test } from 'vitest';
import type { ShopRow } from '../../src/commerce/shops/shop-table.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { goods } from './items.ts';
import { DIAMONDS, purchases } from './packs.ts';
import { HEARTH_CRYSTAL, returnPacks } from './returning.ts';
import './store.ts';
import { tables } from './tables.ts';

test('packs for returning players are worth six times the diamonds that their price buys, and 10,000 together', () => {
  const monies = [DIAMONDS, goods.boundDiamonds].map(Number);
  const articles = (tables.get(DataFileName.ShopData) as unknown as ShopRow[]).filter(
    ({ shopId, moneyType }) => /^\d+_/.test(shopId) && monies.includes(Number(moneyType)),
  );
  // Diamonds and Hearth Crystals count as 1 each. Anything else costs what the first matching
  // article asks per piece: 50 for 5 pieces is 10. An item that no such article sells makes the
  // test fail with an error.
  const worthOf = (id: string) => {
    if ([DIAMONDS, HEARTH_CRYSTAL].includes(id)) return 1;
    const { currPrice, itemCount } = articles.find(({ itemId }) => itemId === id)!;
    return currPrice / itemCount;
  };
  // Looks for a purchase at the same price that does give diamonds, since others may cost as much.
  const diamondsFor = (price: number) => [...purchases.values()].find(({ rmb, gold }) => rmb === price && gold)!.gold;
  // The free pack has no price to compare with, so it is left out.
  const packs = returnPacks[0]!.filter(({ currPrice }) => currPrice);
  const worths = packs.map(({ awards }) => awards.reduce((sum, [id, count]) => sum + Number(count) * worthOf(id), 0));
  for (const [i, { describe, currPrice }] of packs.entries())
    expect(worths[i]! / diamondsFor(currPrice), describe).toBeGreaterThan(6);
  expect(worths.reduce((sum, worth) => sum + worth)).toBeGreaterThan(10_000);
});
