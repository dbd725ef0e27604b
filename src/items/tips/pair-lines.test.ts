/*
 * Checks how the attributes of a viewed piece are matched with those of one or two worn pieces.
 * Small helpers build pieces from a few lines, and the groups are reduced to plain arrays for
 * comparison.
 */
import { expect, test } from 'vitest';
import type { GearLine, GearLines } from '../model/gear-lines';
import { groupLines } from './pair-lines';

const line = (id: string, amount: number): GearLine => ({ id, text: id, value: `+${amount}`, amount });
/**
 * Groups that a test doesn't name stay empty, and `groupLines` drops those left without any line.
 */
const piece = (lines: Partial<GearLines>): GearLines => ({
  damage: [],
  main: [],
  speed: [],
  specific: [],
  additional: [],
  refined: [],
  ...lines,
});

test('the same attributes share a row, lost ones come last, and two worn pieces are added up', () => {
  const staff = piece({ main: [line('health', 9), line('armour', 5)], refined: [line('crit', 3)] });
  const haste = { ...line('haste', 2), share: '0.83%' };
  const sword = piece({ main: [line('health', 3)], specific: [line('luck', 2)], additional: [haste] });
  const shield = piece({ main: [line('health', 4), line('armour', 5)], additional: [haste] });
  const groups = groupLines(staff, [sword, shield]).map(({ title, lines }) => [
    title,
    ...lines.map(({ worn, viewed, change }) => [
      [worn?.value, worn?.share].filter(Boolean).join(' ') || undefined,
      viewed?.value,
      change,
    ]),
  ]);
  // Worn health is 3 + 4 = 7 against 9, a gain of 2. Luck is on the sword alone and comes last as
  // -2. The shares add up to 1.66%, and refined crit keeps a change of 0.
  expect(groups).toEqual([
    ['Base', ['+7', '+9', 2], ['+5', '+5', 0], ['+2', undefined, -2]],
    ['Additional', ['+4 1.66%', undefined, -4]],
    ['Refined', [undefined, '+3', 0]],
  ]);
});

test('two weapons add their damage, but not their speed', () => {
  const blade = (value: string, amount: number, seconds: number) =>
    piece({ damage: [{ ...line('damage', amount), value }], speed: [line('speed', seconds)] });
  // Damage adds up to 10 + 12 = 22 and 20 + 15.5 = 35.5, and the change is 50 - (15 + 13.75) =
  // 21.25. The speed is compared with the first blade's 1.8 alone.
  const [base] = groupLines(blade('40-60', 50, 2.6), [blade('10-20', 15, 1.8), blade('12-15.5', 13.75, 1.4)]);
  expect(base?.lines.map(({ worn, change }) => [worn?.value, change])).toEqual([
    ['22-35.5', 21.25],
    ['+1.8', 2.6 - 1.8],
  ]);
});
