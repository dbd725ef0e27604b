import type { Answers } from '../../net/message-proto';
import { stateOf } from '../../ui/rewards/gift-state';
import type { Task } from '../../ui/rewards/task-row';
import type { TaskRow } from './tables';

type GiftRecord = Answers[773]['clubReward'][number];

/** Data for the row of a task. Without a record, the player hasn't begun the task. */
export function taskData({ id, taskNeed, item }: TaskRow, text: string, records: readonly GiftRecord[] = []): Task {
  const record = records.find((one) => one.id === id);
  const done = record?.list[0]?.it2 ?? 0;
  return { id, state: stateOf(record?.status), done, need: taskNeed, items: item, text };
}
