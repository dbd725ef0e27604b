import { expect, test } from 'vitest';
import { firstInterestingIndex, rungsOf } from './rungs';

const rows = [10, 20, 40].map((conditionPara, i) => ({
  id: `${i + 101}`,
  conditionPara,
  rewards: [['1', 1]] as const,
  superRewards: [['2', 1]] as const,
}));
const stand = (count: number, ...states: readonly (readonly [id: number, free: number, paid: number])[]) =>
  rungsOf(rows, { count, list: states.map(([it1, it2, it3]) => ({ it1, it2, it3 })) });

test.each([
  [5, [0.5, 0], [0, 0], [0, 0]],
  [15, [1, 1], [0, 0], [0, 0]],
  [17, [1, 1], [0.4, 0], [0, 0]],
  [25, [1, 1], [1, 0.5], [0, 0]],
  [99, [1, 1], [1, 1], [1, 0]],
])('with %d the way has come so far', (count, ...ways) => {
  expect(stand(count).map(({ way }) => way)).toEqual(ways);
});

test.each([
  ['nothing is told', 0, []],
  ['the first is claimed', 1, [[101, 2, 0]]],
  [
    'only what is paid for waits',
    1,
    [
      [103, 0, 0],
      [102, 2, 1],
      [101, 2, 2],
    ],
  ],
  [
    'all is claimed',
    0,
    [
      [101, 2, 0],
      [102, 2, 0],
      [103, 2, 0],
    ],
  ],
] as const)('%s: the list scrolls to row %d', (_, row, states) => {
  expect(firstInterestingIndex(stand(0, ...states))).toBe(row);
});
