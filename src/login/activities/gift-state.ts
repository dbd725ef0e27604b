import type { Answers } from '../../net/message-proto';
import type { GiftState } from '../../ui/rewards/claim-button';
import type { Task } from '../../ui/rewards/task-row';
import type { TaskRow } from './tables';

type GiftRecord = Answers[773]['clubReward'][number];

/** As most gifts have it. */
export const stateOf = (status = 0): GiftState => (status === 3 ? 'claimed' : status === 2 ? 'claimable' : 'open');

/** How far the player is with a task. Without a record he hasn't begun. */
export function taskOf({ id, taskNeed, item }: TaskRow, text: string, records: readonly GiftRecord[] = []): Task {
  const record = records.find((one) => one.id === id);
  const done = record?.list[0]?.it2 ?? 0;
  return { id, state: stateOf(record?.status), done, need: taskNeed, items: item, text };
}

/** Whether one of these gifts waits to be claimed. */
export const hasClaimable = (records: readonly GiftRecord[] = []): boolean =>
  records.some(({ status }) => stateOf(status) === 'claimable');
