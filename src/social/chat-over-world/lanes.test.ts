import { expect, test } from 'vitest';
import { LANE_HEIGHT, LANES, Lanes } from './lanes';

test('a line takes the highest lane with room behind the last one, and two when it has two rows', () => {
  const lanes = new Lanes();
  const one = (gone: number, width = 400) => lanes.take(gone, width, LANE_HEIGHT);
  expect([one(0), one(0, 100), one(0)]).toEqual([0, 1, 2]);
  // The short one has made room by now.
  expect([one(200), one(200)]).toEqual([1, 3]);
  expect(lanes.take(500, 300, LANE_HEIGHT + 16)).toBe(4);
  expect([one(500), one(500)]).toEqual([0, 2]);
  for (let i = 0; i < LANES; i++) one(500);
  expect([one(500), one(5000)]).toEqual([-1, 0]);
});
