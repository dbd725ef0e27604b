import { expect, test } from 'vitest';
import { placesOn, wayTo } from './track-places';

test.each([
  ['with room stand at what they take', [2, 5, 10], [0.2, 0.5, 1]],
  ['one day apart keep apart', [1, 2, 3, 10], [0.1, 0.2, 0.3, 1]],
  ['near the end make room for the last one', [5, 9, 10, 10], [0.5, 0.8, 0.9, 1]],
  ['begin inside the way', [1, 50, 100], [0.05, 0.5, 1]],
])('things that %s', (_, needs, places) => {
  const found = placesOn(needs, 0.1);
  expect(found.map((place) => Number(place.toFixed(3)))).toEqual(places);
  // Whoever has reached one stands below it, and in between he is between them.
  for (const need of new Set(needs)) expect(wayTo(need, needs, found)).toBeCloseTo(found[needs.lastIndexOf(need)]!);
  expect(wayTo(0, needs, found)).toBe(0);
  expect(wayTo(needs[0]! / 2, needs, found)).toBeCloseTo(found[0]! / 2);
});
