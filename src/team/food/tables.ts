import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Item in the shop. Food can be bought from anywhere. */
export interface FoodShopRow {
  shopId: string;
  itemId: string;
  itemCount: number;
  moneyType: number;
  currPrice: number;
  /** 1: the item is for sale. */
  isShow: number;
  /** Maximum count in one purchase. */
  maxBuyCount: number;
}

export const foodShopTable = table<FoodShopRow>(DataFileName.ShopData);
