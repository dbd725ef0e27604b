import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { FeastConstantRow, FeastDayRow, OfferRow, Pair } from '../tables';

/** Constants: price and number of draws, and the item that the stall takes. */
export const constantTable = table<FeastConstantRow>(DataFileName.HuiGuiActCLData);
/** Names of the pages' pictures. */
export const bannerTable = table<FeastConstantRow>(DataFileName.HuiGuiActADIMGData);

export const dayTable = table<FeastDayRow>(DataFileName.HuiGuiActQDData);

/** Row of a task. For each progress of the server there are other tasks. */
export interface ReturnTaskRow {
  ID: string;
  type: number;
  serProgress: number;
  dec: string;
  maxCount: number;
  awards: Pair;
  /** Command that leads to the place of the task. */
  blink: readonly string[];
}
export const taskTable = table<ReturnTaskRow>(DataFileName.HuiGuiActRWData);

export interface ReturnPackRow extends OfferRow {
  describe: string;
  /** Id of the purchase, for packs that cost real money. */
  giftId?: string;
  /** Currency of all other packs. */
  moneyType?: number;
}
/** Tables with the packs for real money, and with those for money of the game. */
export const packTables = [
  table<ReturnPackRow>(DataFileName.HuiGuiActCQData),
  table<ReturnPackRow>(DataFileName.HuiGuiActRYData),
] as const;

export interface ReturnOfferRow extends OfferRow {
  describe: string;
}
