import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { UnlockRow } from '../unlocking/unlock-table';

/** Announcement of a feature before it is unlocked. */
export interface AnnouncementFields {
  isForetell: number;
  /** Benefit of the feature, as text that may contain markup. */
  foretellDes1: string;
  /** Name of the picture in `images/StrongerGuid/`. */
  iconForetell: string;
  /** Items and their numbers. Only the first one is given when the feature is unlocked. */
  foretellReward: readonly (readonly string[])[];
  foretellSort: number;
}

export type PreviewRow = Readonly<UnlockRow & AnnouncementFields>;

export const previewTable = table<PreviewRow>(DataFileName.SystemOpenData);
