import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** An article. A limit of 0 or less is none. */
export interface ShopRow {
  shopId: string;
  itemId: string;
  /** So many of them for one price. */
  itemCount: number;
  /** The shop, or its tab, by the currency that counts there. */
  type: number;
  moneyType: number;
  currPrice: number;
  /** What guilds pay: "5:8" is eight tenths of the price at level 5. */
  discount: readonly string[];
  /** It is sold from that day of the server on. */
  buyDay: number;
  /** Whose level it asks for, one of `SHANGCHENG_TYPE`, and which one. */
  buylv: readonly number[];
  /** 1: it stands in its tab. All else is sold where it is needed. */
  isShow: number;
  /** In which round of the friends' shop. */
  updateLun: number;
  /** A day. */
  personLimitMaxCount: string;
  lifeMaxCount: number;
  /** For all players together. */
  serverLimitMaxCount: number;
  WeekLimitMaxCount: number;
  /** So many at a time. */
  maxBuyCount: number;
}

export const shopTable = table<ShopRow>(DataFileName.ShopData);
