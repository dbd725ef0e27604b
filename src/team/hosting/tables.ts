import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** How he tells what has happened: "%s" stands for names and numbers. */
export const noticeTable = table<{ id: string; des: string }>(DataFileName.TuoGuanNoticeData);

/** What lets him stay longer. */
export interface LongerRow {
  id: string;
  desc: string;
  /** Hours. */
  addTimeLimit: number;
  finishCondition: string;
  finishConditionPars: readonly (string | number)[];
  /** Leads to where it is done; empty for what comes by itself. */
  cmd: readonly string[];
}
export const longerTable = table<LongerRow>(DataFileName.TuoGuanTimeLimitData);
