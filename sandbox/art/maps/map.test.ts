import { expect, it } from 'vitest';
import { drawMap } from './map.ts';

const plan = { id: 'vale', cols: 50, rows: 40, entry: { x: 25, y: 20 }, gates: [{ x: 4, y: 14 }] };

it.each([false, true])('lays out a country with all ways open (as a dungeon: %s)', (rooms) => {
  const places = [
    { name: 'mill', x: 40, y: 9 },
    { name: 'well', x: 12, y: 33 },
  ];
  expect(() => drawMap({ ...plan, rooms, places })).not.toThrow(); // it throws when a way is blocked
});

it('names the place that nobody could reach', () => {
  expect(() => drawMap({ ...plan, places: [{ name: 'mill', x: 60, y: 9 }] })).toThrow('mill at cell (60, 9)');
});
