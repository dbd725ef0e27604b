import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** What the auction counts as one kind of gear, such as all weapons. */
export interface KindRow {
  id: number;
  /** A key of the texts. */
  name: string;
  /** Without any it is all gear. */
  mainTypes: readonly number[];
}

/** A part of a kind, by its main type, and what lies in it. */
export interface PartRow {
  id: number;
  name: string;
  subTypes: readonly number[];
}

export const kindTable = table<KindRow>(DataFileName.AuctionFilterData1);
export const partTable = table<PartRow>(DataFileName.AuctionFilterData2);
