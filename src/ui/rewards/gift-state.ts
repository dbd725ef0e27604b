import { TASK_STATUS } from '../../core/record/quests';

/** What the player can do about a gift. */
export type GiftState = 'open' | 'claimable' | 'claimed';

const { TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;

/** Most gifts stand as a quest does: the server counts from 1. */
export function stateOf(status = 0): GiftState {
  if (status === TASK_STATE_PASSED) return 'claimed';
  return status === TASK_STATE_COMPLETE ? 'claimable' : 'open';
}

const boxStates: readonly GiftState[] = ['open', 'claimable', 'claimed'];

/** Chests, milestones, and the levels of a way: here it counts from 0. */
export const boxStateOf = (state = 0): GiftState => boxStates[state] ?? 'open';

/** Whether one of these gifts waits to be claimed. */
export const hasClaimable = (records: readonly { status: number }[] = []): boolean =>
  records.some(({ status }) => stateOf(status) === 'claimable');

const order: readonly GiftState[] = ['claimable', 'open', 'claimed'];

/** What can be claimed comes first, what is claimed last. */
export const byState = (a: { state: GiftState }, b: { state: GiftState }): number =>
  order.indexOf(a.state) - order.indexOf(b.state);
