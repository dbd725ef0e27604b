import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { MenuRow } from '../../ui/dialogs/features';

/** Feature of the game, and when it is unlocked. */
export interface UnlockRow extends MenuRow {
  name: string;
  /** Text that says how to unlock the feature. */
  foretellDes2: string;
  /**
   * Quest that unlocks the function, and in which state: "1" when it is accepted, "3" when it is handed in. Empty:
   * none.
   */
  openTask: readonly string[];
  /** Start and end of the time in which the feature is open, in seconds of the server's clock. Empty: always. */
  opentime: readonly number[];
  /** 2: the feature has a button in the town, which is grey while it is locked. */
  aid: number;
  /** Feature whose button also opens this one. Empty: the feature has its own button. */
  parentId: string;
}

export const unlockTable = table<UnlockRow>(DataFileName.SystemOpenData);
