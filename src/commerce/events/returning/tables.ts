import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { FeastConstantRow, FeastDayRow, OfferRow, Pair } from '../tables';

/** What draws cost, how many there are, and what the exchange takes. */
export const constantTable = table<FeastConstantRow>(DataFileName.HuiGuiActCLData);
/** The pictures of its pages. */
export const bannerTable = table<FeastConstantRow>(DataFileName.HuiGuiActADIMGData);

export const dayTable = table<FeastDayRow>(DataFileName.HuiGuiActQDData);

/** Something to do again. What it asks for depends on how far the server is. */
export interface ReturnTaskRow {
  ID: string;
  type: number;
  serProgress: number;
  dec: string;
  maxCount: number;
  awards: Pair;
  /** Leads to where it is done. */
  blink: readonly string[];
}
export const taskTable = table<ReturnTaskRow>(DataFileName.HuiGuiActRWData);

export interface ReturnPackRow extends OfferRow {
  describe: string;
  /** Of one that is bought with real money. */
  giftId?: string;
  /** What the others are paid with. */
  moneyType?: number;
}
/** For real money, and for money of the game. */
export const packTables = [
  table<ReturnPackRow>(DataFileName.HuiGuiActCQData),
  table<ReturnPackRow>(DataFileName.HuiGuiActRYData),
] as const;

export interface ReturnOfferRow extends OfferRow {
  describe: string;
}
