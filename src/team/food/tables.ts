import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** What the store sells; food can be had without a way to it. */
export interface FoodShopRow {
  shopId: string;
  itemId: string;
  itemCount: number;
  moneyType: number;
  currPrice: number;
  /** 1: it stands in the store. */
  isShow: number;
  /** So many at a time. */
  maxBuyCount: number;
}

export const foodShopTable = table<FoodShopRow>(DataFileName.ShopData);
