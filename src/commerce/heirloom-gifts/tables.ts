import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** A pack with an heirloom in it. */
export interface HeirloomGiftRow {
  /** Of the gift. */
  id: string;
  heirloom: string;
  /** The main type of gear that it would be. */
  part: number;
  /** Diamonds that come with it. */
  gold: number;
  /** The gift that is its chest; empty: it has none. */
  box: string;
}
export const heirloomGiftTable = table<HeirloomGiftRow>(DataFileName.ChuanJiaBaoGiftData);
