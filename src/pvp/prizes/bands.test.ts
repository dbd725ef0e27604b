/*
 * Checks which reward rows apply to a server count: 6 lies within 5 to 8, 0 fits no range and
 * falls back to the first row's, and rows without a range fit both.
 */
import { expect, test } from 'vitest';
import { bandsForServers } from './bands';

const few = { id: 'few', servers: [2, 4] } as const;
const many = { id: 'many', servers: [5, 8] } as const;
const always = { id: 'always' };

test.each([
  { count: 6, rows: [few, many], paid: [many] },
  { count: 0, rows: [few, many], paid: [few] },
  { count: 6, rows: [always], paid: [always] },
  { count: 0, rows: [always], paid: [always] },
])('with $count servers, the reward is $paid', ({ count, rows, paid }) => {
  expect(bandsForServers<{ id: string; servers?: readonly [number, number] }>(count, rows)).toEqual(paid);
});
