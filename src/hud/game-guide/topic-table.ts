import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Help topic for newcomers. */
export interface TopicRow {
  id: string;
  /** Text of the tab on which the topic stands. */
  tab: string;
  title: string;
  text: string;
  /** Command that leads to what the topic is about. */
  cmd: readonly string[];
  /** Rewards for reading the topic. */
  awards: readonly (readonly [tempId: string, count: string])[];
}

export const topicTable = table<TopicRow>(DataFileName.gonglueData);
