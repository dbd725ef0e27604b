import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Category of gear in the auction's filter, such as all weapons. */
export interface AuctionCategoryRow {
  id: number;
  /** Key in `LanguageConst`. */
  name: string;
  /** Main types of gear in the category. Empty: all gear. */
  mainTypes: readonly number[];
}

/** Subcategory of the auction's filter: one main type of gear, with its subtypes. */
export interface AuctionSubcategoryRow {
  id: number;
  name: string;
  subTypes: readonly number[];
}

export const categoryTable = table<AuctionCategoryRow>(DataFileName.AuctionFilterData1);
export const subcategoryTable = table<AuctionSubcategoryRow>(DataFileName.AuctionFilterData2);
