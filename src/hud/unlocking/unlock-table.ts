import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { MenuRow } from '../../ui/dialogs/functions';

/** A function of the game, and when it opens. */
export interface UnlockRow extends MenuRow {
  name: string;
  /** Says so where it is refused. */
  foretellDes2: string;
  /** The quest that opens it, and in which state: "1" when it is taken, "3" when it is handed in; empty: none does. */
  openTask: readonly string[];
  /** Between these seconds of the server's clock it is open; empty: at any time. */
  opentime: readonly number[];
  /** 2: a button of the town, grey while it is closed. */
  aid: number;
  /** The function whose button stands for this one; empty: it has its own. */
  parentId: string;
}

export const unlockTable = table<UnlockRow>(DataFileName.SystemOpenData);
