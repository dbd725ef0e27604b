import type { ShopRow } from '../../src/commerce/shops/shop-table.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { addRows } from './tables.ts';

const usual = {
  itemCount: 1,
  type: 0,
  discount: [],
  buyDay: 0,
  buylv: [],
  isShow: 0,
  updateLun: 0,
  personLimitMaxCount: '',
  lifeMaxCount: 0,
  serverLimitMaxCount: 0,
  WeekLimitMaxCount: 0,
  maxBuyCount: 99,
} satisfies Partial<ShopRow>;

type Named = Pick<ShopRow, 'shopId' | 'itemId' | 'moneyType' | 'currPrice'>;

/** Adds articles for a tab of the store, or for the dialog where players need them. */
export const addArticles = (rows: readonly (Named & Partial<ShopRow>)[]): void =>
  addRows<ShopRow>(
    DataFileName.ShopData,
    // The first column is the table's key.
    rows.map(({ shopId, ...row }) => ({ shopId, ...usual, ...row })),
  );
