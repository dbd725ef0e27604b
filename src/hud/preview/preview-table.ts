import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { UnlockRow } from '../unlocking/unlock-table';

/** What is told of a function before it opens. */
export interface Foretelling {
  isForetell: number;
  /** What it is good for; may hold markup. */
  foretellDes1: string;
  /** Its picture in `images/StrongerGuid/`. */
  iconForetell: string;
  /** Items and their numbers. Whoever unlocks it gets the first. */
  foretellReward: readonly (readonly string[])[];
  foretellSort: number;
}

export type PreviewRow = Readonly<UnlockRow & Foretelling>;

export const previewTable = table<PreviewRow>(DataFileName.SystemOpenData);
