import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Something that newcomers want to know. */
export interface TopicRow {
  id: string;
  /** What is written on its tab. */
  tab: string;
  title: string;
  text: string;
  /** Leads to what it is about. */
  cmd: readonly string[];
  /** For whoever has read it. */
  awards: readonly (readonly [tempId: string, count: string])[];
}

export const topicTable = table<TopicRow>(DataFileName.gonglueData);
