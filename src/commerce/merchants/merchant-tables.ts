import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** One of the merchant's shops. */
export interface MerchantShopRow {
  /** Their order. */
  id: number;
  /** One of `SM_TAB_MAINTYPE`. */
  Maintype: number;
  subtype: number;
  subTypeName: string;
  /** 1: it isn't there. */
  ignore: number;
}

interface ArticleRow {
  shopId: string;
  /** Their order. */
  index: number;
  itemShowId: string;
  itemCount: number;
  currPrice: number;
}

/** What he sells for what raids and realms leave. A limit of 0 is none. */
export interface MerchantRow extends ArticleRow {
  moneyType: number;
  personLimitMaxCount: number;
  WeekLimitMaxCount: number;
  lifeMaxCount: number;
  /** What has to be done before, and what it is about, by the same places. */
  jiesuo: readonly string[];
  jiesuoPar: readonly string[];
}

/** What he sells for the coins of the battle pass. */
export interface PassArticleRow extends ArticleRow {
  itemId: string;
  /** The item that pays; empty: `moneyType` does. */
  itemType: string;
  moneyType: number;
  /** So many at a time. */
  maxBuyCount: number;
  lifelongMaxCount: number;
  /** As long as a pass lasts. */
  phaseMaxCount: number;
}

export const merchantShopTable = table<MerchantShopRow>(DataFileName.ShenMiShopTabData);
export const merchantTable = table<MerchantRow>(DataFileName.ShenMiShopData);
export const passArticleTable = table<PassArticleRow>(DataFileName.ZhanlingShopData);
