/*
 * Fills both levels of the auction's filter. The categories and their main types are written by
 * hand, while the subcategories are derived from `gearKinds`. A new main type there gets its own
 * row, but joins a category only if its number is added here too.
 */
import type { AuctionCategoryRow, AuctionSubcategoryRow } from '../../src/commerce/auction/auction-tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { gearKinds } from './gear-kinds.ts';
import { addRows } from './tables.ts';

// biome-ignore format: a table, one row to a line
addRows<AuctionCategoryRow>(DataFileName.AuctionFilterData1, [
  { id: 1, name: 'auction_9', mainTypes: [] },
  { id: 2, name: 'auction_10', mainTypes: [1, 2, 3, 4, 5] },
  { id: 3, name: 'auction_11', mainTypes: [6, 7, 9, 11, 12, 13, 14, 15] },
  { id: 4, name: 'auction_12', mainTypes: [8, 10, 16, 17] },
]);

/** Sub-types between which players can choose. Empty if there is only one. */
function subTypesOf(mainType: number): number[] {
  // The set is needed because several kinds of gear can share a sub-type.
  const found = new Set(gearKinds.filter((kind) => kind.mainType === mainType).map(({ subType }) => subType));
  // Without the comparison, `sort` would compare the numbers as text and put 10 before 2.
  return found.size > 1 ? [...found].sort((a, b) => a - b) : [];
}

const mainTypes = [...new Set(gearKinds.map(({ mainType }) => mainType))].sort((a, b) => a - b);

addRows<AuctionSubcategoryRow>(
  DataFileName.AuctionFilterData2,
  mainTypes.map((id) => ({ id, name: `auction_mainType_${id}`, subTypes: subTypesOf(id) })),
);
