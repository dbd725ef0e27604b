import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { MenuRow } from '../../ui/dialogs/functions';

/** Function of the game, and when it is unlocked. */
export interface UnlockRow extends MenuRow {
  name: string;
  /** Text that says how to unlock the function. */
  foretellDes2: string;
  /**
   * Quest that unlocks the function, and in which state: "1" when it is accepted, "3" when it is handed in. Empty:
   * none.
   */
  openTask: readonly string[];
  /** Start and end of the time in which the function is open, in seconds of the server's clock. Empty: always. */
  opentime: readonly number[];
  /** 2: the function has a button in the town, which is grey while it is locked. */
  aid: number;
  /** Function whose button stands for this one. Empty: the function has its own. */
  parentId: string;
}

export const unlockTable = table<UnlockRow>(DataFileName.SystemOpenData);
