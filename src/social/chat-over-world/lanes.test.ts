import { expect, test } from 'vitest';
import { LANE_HEIGHT, Lanes } from './lanes';

test('a line takes the first lane that is free again, or two lanes if it has two rows', () => {
  const lanes = new Lanes();
  const one = (gone: number, width = 400) => lanes.reserveLane(gone, width, LANE_HEIGHT);
  const two = (gone: number) => lanes.reserveLane(gone, 400, LANE_HEIGHT + 16);
  expect([one(0), one(0, 100), one(0)]).toEqual([0, 1, 2]);
  // The short line has moved far enough to free its lane.
  expect([one(200), one(200), one(200)]).toEqual([1, 3, -1]);
  expect([two(500), one(500), two(700), two(1000)]).toEqual([-1, 0, 1, -1]);
  // A question covers all lanes but one.
  expect([lanes.reserveLane(2000, 400, LANE_HEIGHT, 1), lanes.reserveLane(2000, 400, LANE_HEIGHT, 1)]).toEqual([0, -1]);
});
