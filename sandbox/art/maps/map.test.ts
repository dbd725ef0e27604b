import { expect, it } from 'vitest';
import { drawMap } from './map.ts';

const plan = { id: 'vale', cols: 50, rows: 40, entry: { x: 25, y: 20 }, gates: [{ x: 4, y: 14 }] };

const rooms = [
  { x: 25, y: 30, width: 20, height: 10 },
  { x: 20, y: 12, width: 20, height: 10 },
];

it.each([undefined, rooms])('lays out open country and a dungeon with all paths free', (rooms) => {
  const places = [
    { name: 'mill', x: 40, y: 9 },
    { name: 'well', x: 12, y: 33 },
  ];
  expect(() => drawMap({ ...plan, rooms, places })).not.toThrow(); // throws if a path is blocked
});

it("names the place that players can't reach", () => {
  expect(() => drawMap({ ...plan, places: [{ name: 'mill', x: 60, y: 9 }] })).toThrow('mill at cell (60, 9)');
});
