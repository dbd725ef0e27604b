import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** One of the merchant's shops. */
export interface MerchantShopRow {
  /** Id by which the shops are sorted. */
  id: number;
  /** Main type of the shop, one of `SM_TAB_MAINTYPE`. */
  Maintype: number;
  subtype: number;
  subTypeName: string;
  /** 1: the shop is hidden. */
  ignore: number;
}

interface ArticleRow {
  shopId: string;
  /** Position of the article in its shop. */
  index: number;
  itemShowId: string;
  itemCount: number;
  currPrice: number;
}

/** Article that costs currency from raids or Secret Realms. A limit of 0 means that there is none. */
export interface MerchantRow extends ArticleRow {
  moneyType: number;
  personLimitMaxCount: number;
  WeekLimitMaxCount: number;
  lifeMaxCount: number;
  /** Conditions that unlock the article. `jiesuoPar` holds the parameter of each condition at the same index. */
  jiesuo: readonly string[];
  jiesuoPar: readonly string[];
}

/** Article that costs battle pass currency. */
export interface PassArticleRow extends ArticleRow {
  itemId: string;
  /** Id of the item that pays for the article. Empty: `moneyType` pays. */
  itemType: string;
  moneyType: number;
  /** Maximum number in one purchase. */
  maxBuyCount: number;
  lifelongMaxCount: number;
  /** Maximum number while one battle pass lasts. */
  phaseMaxCount: number;
}

export const merchantShopTable = table<MerchantShopRow>(DataFileName.ShenMiShopTabData);
export const merchantTable = table<MerchantRow>(DataFileName.ShenMiShopData);
export const passArticleTable = table<PassArticleRow>(DataFileName.ZhanlingShopData);
