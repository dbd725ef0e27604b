import type { SkillDataRow } from '../../src/combat/skills/skill-table.ts';
import { addGoods, from, goods, MATERIAL } from './items.ts';

/** Of each skill that players learn. */
export const LEVELS = 20;
/** The last one comes with the last character level. */
const LAST = 60;

/** By how much a skill is stronger than at the level before, when there is something in it to make stronger. */
const GROWTH = 0.03;
/** The others rest less: by this part of their first cooldown. */
const REST = 0.015;

/** From this level on gold alone won't do. */
const STUDIES = 5;

const above = (lv: number): number => Math.max(0, lv - 1);

/** So many times as strong as when it is learned. */
export const growthAt = (lv: number): number => 1 + GROWTH * above(lv);

/** So many times as long a cooldown. */
export const restAt = (lv: number): number => 1 - REST * above(lv);

type Step = Pick<SkillDataRow, 'roleLv' | 'upMoney' | 'upItem'>;

export const noStep: Step = { roleLv: null, upMoney: 0, upItem: [] };

/** What the next level asks for, of a skill that comes with the character level `from`. */
export function stepAt(from: number, lv: number): Step {
  if (lv === LEVELS) return noStep;
  return {
    roleLv: from + Math.round(((LAST - from) * lv) / LEVELS),
    upMoney: 10 * lv * (lv + 4),
    upItem: lv < STUDIES ? [] : [goods.lesson, `${Math.ceil((lv - STUDIES + 1) / 3)}`],
  };
}

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0030091', 1, 'Loose Page', 'scroll_quill', { ...MATERIAL, desc: 'Raises the level of your skills. Torn from a better pupil’s notes.', ways: [from.workshop, from.dailyQuests] }],
]);
