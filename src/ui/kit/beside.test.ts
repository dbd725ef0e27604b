import { expect, test } from 'vitest';
import { placeBeside } from './beside';

const room = { x: 10, y: 20, width: 700, height: 1000 };
const cell = (x: number, y: number) => ({ x, y, width: 100, height: 100 });

test.each([
  ['above', cell(300, 500), 200, 288],
  ['below, at the upper edge', cell(300, 60), 200, 172],
  ['inside at the left', cell(10, 500), 10, 288],
  ['inside at the right', cell(610, 500), 410, 288],
  ['inside at the lower edge', cell(300, 1100), 200, 820],
])('a panel stands %s', (_where, around, x, y) => {
  expect(placeBeside({ width: 300, height: 200 }, around, room)).toEqual({ x, y });
});

test('a panel that is too large covers its target', () => {
  expect(placeBeside({ width: 300, height: 900 }, cell(300, 500), room)).toEqual({ x: 200, y: 120 });
});
