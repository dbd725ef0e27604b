import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Gift that contains an heirloom. */
export interface HeirloomGiftRow {
  id: string;
  heirloom: string;
  /** Main type of gear under which the heirloom is shown. */
  part: number;
  /** Number of diamonds that come with the gift. */
  gold: number;
  /** Id of the gift with the heirloom's chest. Empty: the heirloom has none. */
  box: string;
}
export const heirloomGiftTable = table<HeirloomGiftRow>(DataFileName.ChuanJiaBaoGiftData);
