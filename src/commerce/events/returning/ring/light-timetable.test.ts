import { expect, test } from 'vitest';
import { doorLeafWidthAt, lightPositionAt, timetableThroughDoors, timetableToDoor } from './light-timetable';
import { doorsOfRing } from './rings';

const FAST = 50;
const lap = (ring: 0 | 1 | 2) => doorsOfRing(ring).map((door) => [door, FAST]);

test.each([
  ['the last one of the middle', 20, [...lap(0), ...lap(1), [14, 70], [15, 90], [21, 110]]],
  ['the first one of all, only on the third lap', 0, [...lap(0), ...lap(0)]],
  ['one of the ring between', 9, [...lap(0), ...lap(1), [7, 70], [8, 90]]],
  [
    'the last one outside, no slower than it may be',
    6,
    [
      ...lap(0),
      ...lap(0),
      ...doorsOfRing(0)
        .slice(0, -1)
        .map((door, i) => [door, Math.min(300, 70 + 20 * i)]),
    ],
  ],
])('the light finds %s', (_, door, way) => {
  const { stops } = timetableToDoor(door);
  const found = stops.at(-1)!;
  expect(stops.slice(0, -1).map(({ door, from, until }) => [door, until - from])).toEqual(way);
  expect([found.door, found.blinks]).toEqual([door, true]);
});

test('doors open one after the other, and shut together', () => {
  const course = timetableThroughDoors([3, 8, 3]);
  const at = (ms: number) => [
    lightPositionAt(course, ms)?.door,
    ...[3, 8].map((door) => Math.round(doorLeafWidthAt(course, door, ms))),
  ];
  expect([0, 1300, 1850, 2350, course.told, course.ends].map(at)).toEqual([
    [3, 1, 1],
    [8, 0, 1],
    [undefined, 0, 1],
    [3, 0, 0],
    [undefined, 0, 0],
    [undefined, 1, 1],
  ]);
});
