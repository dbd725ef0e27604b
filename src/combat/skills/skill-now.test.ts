/*
 * Checks one sample skill without bonuses and with bonuses from talents and runes, both in its
 * description and in its computed numbers. The bonuses are lookups put into the shared
 * combatServices, so the plain description has to be checked before they are provided.
 */
import { expect, test } from 'vitest';
import { provideServices } from '../../core/declare-services';
import { GlobalData } from '../../core/record/global-data';
import { combatServices } from '../services';
import { currentSkill, describeSkill, unchangedSkill } from './skill-now';
import type { SkillDataRow } from './skill-table';

const row = {
  id: 10004,
  skillDes: 'Hits up to %s with at most %s% of their health: %s% of your attack. Gives %s rage.',
  desPars: [
    ['3', 'targetAdd'],
    ['30', 'checkHp'],
    ['120', 'damage'],
    ['20', ''],
  ],
  releaseCon: ['checkHp'],
  releaseConPars: ['0.3'],
  mainAttrScopePars: [['0'], ['yx'], ['15'], ['1'], ['3', '0']],
  expend: [1, 30],
  cd: 4000,
  castingTime: 1500,
} as unknown as SkillDataRow;

test('a skill’s description has the player’s own numbers, and marks the changed ones', () => {
  GlobalData.destroy();
  const mark = (number: string) => `[${number}]`;
  expect(describeSkill(row, mark)).toBe(
    'Hits up to 3 with at most 30% of their health: 120% of your attack. Gives 20 rage.',
  );
  const talents: Record<string, number> = { targetAdd: 1, checkHp: 0.5, damage: 0.25, consumNuqiRate: -0.25, cd: 0.5 };
  // A good rune counts as one and a half ordinary ones.
  const runes: Record<string, number> = { targetAdd: 1.5, skillCount: 1.5, consumFaliRate: -3, cast: 1 };
  provideServices(combatServices, {
    talentChange: (_, key) => talents[key] ?? 0,
    runeChange: (_, key) => runes[key] ?? 0,
  });
  // Targets: 3 + floor(1 + 1.5) = 5. Health: the bonus 0.5 replaces the 0.3 of the condition
  // instead of adding to it. Attack: 120 × 1.25 = 150. Rage names no bonus, so it stays unmarked.
  expect(describeSkill(row, mark)).toBe(
    'Hits up to [5] with at most [50]% of their health: [150]% of your attack. Gives 20 rage.',
  );
  const numbers = [unchangedSkill, currentSkill].map((ask) => {
    const { expend, cd, castingTime, charges, targets } = ask(row);
    return { price: expend[1], cd, castingTime, charges, targets };
  });
  // The price is 30 × 0.75 − 3 = 19.5, rounded up to 20. A cast bonus of 1 leaves no casting time,
  // and 1.5 extra charges count as one.
  expect(numbers).toEqual([
    { price: 30, cd: 4000, castingTime: 1500, charges: 1, targets: 3 },
    { price: 20, cd: 2000, castingTime: 0, charges: 2, targets: 5 },
  ]);
});
