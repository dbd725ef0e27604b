import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { CountedRow } from '../../hud/tasks/counted-tasks';

/** How he tells what has happened: "%s" stands for names and numbers. */
export const noticeTable = table<{ id: string; des: string }>(DataFileName.TuoGuanNoticeData);

/** What lets him stay longer. */
export interface LongerRow extends CountedRow {
  /** Hours. */
  addTimeLimit: number;
}
export const longerTable = table<LongerRow>(DataFileName.TuoGuanTimeLimitData);
