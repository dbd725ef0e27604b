import { TASK_STATUS } from '../../core/record/quests';

/** State of a reward for the player. `open`: not earned yet. */
export type GiftState = 'open' | 'claimable' | 'claimed';

const { TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;

/** Converts the status of a quest, which most gifts have, too. The server counts it from 1. */
export function stateOf(status = 0): GiftState {
  if (status === TASK_STATE_PASSED) return 'claimed';
  return status === TASK_STATE_COMPLETE ? 'claimable' : 'open';
}

const boxStates: readonly GiftState[] = ['open', 'claimable', 'claimed'];

/** Converts the status of chests, milestones and levels, which the server counts from 0. */
export const boxStateOf = (state = 0): GiftState => boxStates[state] ?? 'open';

/** Whether one of the gifts can be claimed. */
export const hasClaimable = (records: readonly { status: number }[] = []): boolean =>
  records.some(({ status }) => stateOf(status) === 'claimable');

const stateOrder: readonly GiftState[] = ['claimable', 'open', 'claimed'];

/** Sorts gifts: first those that can be claimed, last those that have been claimed. */
export const compareByState = (a: { state: GiftState }, b: { state: GiftState }): number =>
  stateOrder.indexOf(a.state) - stateOrder.indexOf(b.state);
