import type { Answers } from '../../net/message-proto';
import { stateOf } from '../../ui/rewards/gift-state';
import type { Task } from '../../ui/rewards/task-row';
import type { TaskRow } from './tables';

type GiftRecord = Answers[773]['clubReward'][number];

/** How far the player is with a task. Without a record he hasn't begun. */
export function taskOf({ id, taskNeed, item }: TaskRow, text: string, records: readonly GiftRecord[] = []): Task {
  const record = records.find((one) => one.id === id);
  const done = record?.list[0]?.it2 ?? 0;
  return { id, state: stateOf(record?.status), done, need: taskNeed, items: item, text };
}
