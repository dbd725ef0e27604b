import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { CountedRow } from '../../hud/tasks/counted-tasks';

/** Texts of the AFK log. "%s" stands for names and numbers. */
export const noticeTable = table<{ id: string; des: string }>(DataFileName.TuoGuanNoticeData);

/** Task that extends the AFK time. */
export interface AfkTimeTaskRow extends CountedRow {
  /** Additional hours. */
  addTimeLimit: number;
}
export const afkTimeTaskTable = table<AfkTimeTaskRow>(DataFileName.TuoGuanTimeLimitData);
