/*
 * Checks that `taskData` finds a task's record by id and turns it into progress and a gift state,
 * for a task that needs 3.
 */
import { expect, test } from 'vitest';
import { taskData } from './tasks';

/**
 * Progress goes into `it2` of the first entry, the only list value that `taskData` reads.
 */
const record = (id: string, done: number, status: number) => ({ id, status, list: [{ it1: 0, it2: done }], limit: 0 });

test.each([
  ['nothing known of it', [record('8', 3, 2)], { done: 0, state: 'open' }],
  ['some of it', [record('7', 2, 1)], { done: 2, state: 'open' }],
  ['all of it', [record('7', 3, 2)], { done: 3, state: 'claimable' }],
  ['claimed already', [record('7', 4, 3)], { done: 4, state: 'claimed' }],
])('%s', (_, records, progress) => {
  expect(taskData({ id: '7', taskNeed: 3, item: [] }, '', records)).toMatchObject({ id: '7', need: 3, ...progress });
});
