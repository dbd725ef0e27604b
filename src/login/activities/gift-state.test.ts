/*
 * Checks the count, the filled part and the state that `progressOf` derives from a task and the
 * records.
 */
import { expect, test } from 'vitest';
import { progressOf } from './gift-state';

const record = (id: string, done: number, status: number) => ({ id, status, list: [{ it1: 0, it2: done }] });

// The task's id is '7', so record '8' counts as none. 4 of 3 still fills just one whole bar.
test.each([
  ['nothing known of it', 3, [record('8', 3, 2)], { done: 0, isEnough: false, part: 0, state: 'open' }],
  ['some of it', 3, [record('7', 2, 1)], { done: 2, isEnough: false, part: 2 / 3, state: 'open' }],
  ['all of it', 3, [record('7', 3, 2)], { done: 3, isEnough: true, part: 1, state: 'claimable' }],
  ['more than is needed', 3, [record('7', 4, 3)], { done: 4, isEnough: true, part: 1, state: 'claimed' }],
  ['a task that needs nothing', 0, [], { done: 0, isEnough: true, part: 1, state: 'open' }],
])('%s', (_, taskNeed, records, progress) => {
  expect(progressOf({ id: '7', taskNeed, item: [] }, records)).toEqual(progress);
});
