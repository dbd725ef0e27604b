/*
 * Checks how attribute gains become lines of text and how a rune's values grow. The setup supplies
 * the names and the percent flag that formatting reads from the table, and a mage as the player,
 * which hides melee attack.
 */
import { beforeEach, expect, test } from 'vitest';
import { VOCATION } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { attributesOfRune } from '../runes/rune-strength';
import type { AttributeGain } from '../steps';
import { growthsBetween } from './growths';

beforeEach(() => {
  GlobalData.playerData.vocation = VOCATION.MAGE;
  setTable(DataFileName.ItemAttData, [
    { id: 'hpVal', name: 'Health' },
    { id: 'hpRate', name: 'HP Bonus', isPercent: 1 },
    { id: 'pAttackValue', name: 'Melee attack' },
    { id: 'mAttackValue', name: 'Magic attack' },
  ]);
});

// `undefined` as the next step falls back to the current one, so no arrow appears. For shares,
// 0.05 - 0.045 isn't exactly 0.005 in floating point, yet the gain must read 0.5%.
test.each<[string, now: AttributeGain[], next: AttributeGain[] | undefined, written: string]>([
  ['whole numbers', [['hpVal', 40]], [['hpVal', 52.5]], 'Health 40 → 52.5 ↑12.5'],
  ['shares, without the dust of fractions', [['hpRate', 0.045]], [['hpRate', 0.05]], 'HP Bonus 4.5% → 5% ↑0.5%'],
  ['what stays as it is', [['hpVal', 40]], [['hpVal', 40]], 'Health 40'],
  ['the last step', [['hpRate', 0.015]], undefined, 'HP Bonus 1.5%'],
  ['what is new', [], [['hpVal', 60]], 'Health 0 → 60 ↑60'],
  [
    'what stands there twice',
    [
      ['hpVal', 40],
      ['hpVal', 2],
    ],
    undefined,
    'Health 42',
  ],
  [
    'only the attack of his class',
    [
      ['pAttackValue', 5],
      ['mAttackValue', 7],
    ],
    undefined,
    'Magic attack 7',
  ],
])('attributes are formatted as their table says: %s', (_what, now, next, written) => {
  // `next` and `gain` are absent where nothing changes, and the filter drops them: "Health 40".
  const lines = growthsBetween(now, next).map((line) =>
    [`${line.name} ${line.now}`, line.next && `→ ${line.next}`, line.gain && `↑${line.gain}`].filter(Boolean).join(' '),
  );
  expect(lines.join()).toBe(written);
});

test('a rune whose attribute is a share gives more with each level', () => {
  const rune = { magics: ['hpRate', 'hpVal'], magicsPars: [0.015, 8] };
  // Both values are the base times 1.1 times 1.25: 8 gives 11, and 0.015 gives 0.020625, kept as
  // 0.0206 rather than cut to 0.02.
  expect(attributesOfRune(rune, 2, 1.1)).toEqual([
    ['hpRate', 0.0206],
    ['hpVal', 11],
  ]);
});
