import { expect, test } from 'vitest';
import type { GearLine, GearLines } from '../model/gear-lines';
import { groupLines } from './pair-lines';

const line = (id: string, amount: number): GearLine => ({ id, text: id, value: `+${amount}`, amount });
const piece = (lines: Partial<GearLines>): GearLines => ({
  damage: [],
  main: [],
  speed: [],
  specific: [],
  additional: [],
  refined: [],
  ...lines,
});

test('the same attribute stands in one row, what is lost comes last, and two worn pieces count together', () => {
  const staff = piece({ main: [line('health', 9), line('armour', 5)], refined: [line('crit', 3)] });
  const sword = piece({ main: [line('health', 3)], specific: [line('luck', 2)] });
  const shield = piece({ main: [line('health', 4), line('armour', 5)] });
  const groups = groupLines(staff, [sword, shield]).map(({ title, lines }) => [
    title,
    ...lines.map(({ worn, viewed, change }) => [worn?.value, viewed?.value, change]),
  ]);
  expect(groups).toEqual([
    ['Base', ['+7', '+9', 2], ['+5', '+5', 0], ['+2', undefined, -2]],
    ['Refined', [undefined, '+3', 0]],
  ]);
});
