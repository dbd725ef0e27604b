import type { Answers } from '../../net/message-proto';
import type { TaskRow } from './tables';

/** What the player can do about a gift. */
export type GiftState = 'open' | 'claimable' | 'claimed';

type GiftRecord = Answers[773]['clubReward'][number];

/** As most gifts have it. */
export const stateOf = (status = 0): GiftState => (status === 3 ? 'claimed' : status === 2 ? 'claimable' : 'open');

/** How far the player is with a task. Without a record he hasn't begun. */
export function progressOf({ id, taskNeed }: TaskRow, records: readonly GiftRecord[] = []) {
  const record = records.find((one) => one.id === id);
  const done = record?.list[0]?.it2 ?? 0;
  const isEnough = done >= taskNeed;
  return { state: stateOf(record?.status), done, isEnough, part: isEnough ? 1 : Math.max(0, done / taskNeed) };
}

/** Whether one of these gifts waits to be claimed. */
export const hasClaimable = (records: readonly GiftRecord[] = []): boolean =>
  records.some(({ status }) => stateOf(status) === 'claimable');
