import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Article of a shop. A limit of 0 or less means that there is none. */
export interface ShopRow {
  shopId: string;
  itemId: string;
  /** Number of items in one article. */
  itemCount: number;
  /**
   * Tab of the store, or other shop, that sells the article. Shops are named by their currency: one of
   * `OtherMoneyType`.
   */
  type: number;
  moneyType: number;
  currPrice: number;
  /** Discounts for guilds: "5:8" means that members of a guild at level 5 pay eight tenths of the price. */
  discount: readonly string[];
  /** First day since the opening of the server on which the article is sold. */
  buyDay: number;
  /** Level that is needed: its type (one of `SHANGCHENG_TYPE`, such as the guild's level), and the number. */
  buylv: readonly number[];
  /** 1: the article is listed in its tab. Others are only sold from dialogs that need them. */
  isShow: number;
  /** Round of the friendship shop in which the article is sold. */
  updateLun: number;
  /** Maximum number for each player and day. */
  personLimitMaxCount: string;
  lifeMaxCount: number;
  /** Maximum number for all players of the server together. */
  serverLimitMaxCount: number;
  WeekLimitMaxCount: number;
  /** Maximum number in one purchase. */
  maxBuyCount: number;
}

export const shopTable = table<ShopRow>(DataFileName.ShopData);
