import type { SkillDataRow } from '../../src/combat/skills/skill-table.ts';
import { addGoods, goods, itemSources, MATERIAL } from './items.ts';

/** Maximum level of the skills that players learn. */
export const MAX_SKILL_LEVEL = 20;
/** Last character level, which also unlocks the last skill level. */
const MAX_CHARACTER_LEVEL = 60;

/** Part by which each level makes a skill's effects stronger. */
const GROWTH_PER_LEVEL = 0.03;
/** Part of the cooldown that each level saves, if a skill has no effect that gets stronger. */
const COOLDOWN_SAVED_PER_LEVEL = 0.015;

/** Skill level from which the next one also costs an item. */
const ITEM_FROM_LEVEL = 5;

const above = (lv: number): number => Math.max(0, lv - 1);

/** Factor for a skill's effects at a level. */
export const growthAt = (lv: number): number => 1 + GROWTH_PER_LEVEL * above(lv);

/** Factor for a skill's cooldown at a level. */
export const cooldownFactorAt = (lv: number): number => 1 - COOLDOWN_SAVED_PER_LEVEL * above(lv);

type Step = Pick<SkillDataRow, 'roleLv' | 'upMoney' | 'upItem'>;

export const noStep: Step = { roleLv: null, upMoney: 0, upItem: [] };

/** Requirements for the next level of a skill. `from`: character level that brings the skill. */
export function stepAt(from: number, lv: number): Step {
  if (lv === MAX_SKILL_LEVEL) return noStep;
  return {
    roleLv: from + Math.round(((MAX_CHARACTER_LEVEL - from) * lv) / MAX_SKILL_LEVEL),
    upMoney: 10 * lv * (lv + 4),
    upItem: lv < ITEM_FROM_LEVEL ? [] : [goods.lesson, `${Math.ceil((lv - ITEM_FROM_LEVEL + 1) / 3)}`],
  };
}

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0030091', 1, 'Loose Page', 'scroll_quill', { ...MATERIAL, desc: 'Raises the level of your skills. Torn from a better pupil’s notes.', ways: [itemSources.workshop, itemSources.dailyQuests] }],
]);
