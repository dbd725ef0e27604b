import { expect, test } from 'vitest';
import { rewardPositions, trackProgress } from './track-places';

test.each([
  ['with room stand at what they take', [2, 5, 10], [0.2, 0.5, 1]],
  ['one day apart keep apart', [1, 2, 3, 10], [0.1, 0.2, 0.3, 1]],
  ['near the end make room for the last one', [5, 9, 10, 10], [0.5, 0.8, 0.9, 1]],
  ['begin inside the way', [1, 50, 100], [0.05, 0.5, 1]],
])('things that %s', (_, needs, places) => {
  const found = rewardPositions(needs, 0.1);
  expect(found.map((place) => Number(place.toFixed(3)))).toEqual(places);
  // A player who has just reached a reward stands right below it, and otherwise between two rewards.
  for (const need of new Set(needs))
    expect(trackProgress(need, needs, found)).toBeCloseTo(found[needs.lastIndexOf(need)]!);
  expect(trackProgress(0, needs, found)).toBe(0);
  expect(trackProgress(needs[0]! / 2, needs, found)).toBeCloseTo(found[0]! / 2);
});
