import type { Body } from '../../net/bodies';
import { levelIdOf } from '../skills/skill-const';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow } from '../skills/skill-table';

export type SkillFigures = Body<'MzSkillHarm'>;
type Blows = Body<'MzHarmType'>;

/** These have a row at this level only. */
const SINGLE: readonly string[] = ['29999', '29998'];
const FIRST_LEVEL = 1;
const ONLY_LEVEL = 999;

export const rowOf = (skillId: string): Readonly<SkillDataRow> | null =>
  SkillManager.getSkillConfig(levelIdOf(skillId, SINGLE.includes(skillId) ? ONLY_LEVEL : FIRST_LEVEL));

const sumOf = (blows: readonly Blows[]): number =>
  blows.reduce((sum, { typeAvgHarm, typeTriggerCount }) => sum + typeAvgHarm * typeTriggerCount, 0);

/** The harm of each skill, the worst one first. */
export const harmBySkill = (skills: readonly SkillFigures[]): { skill: SkillFigures; harm: number }[] =>
  skills.map((skill) => ({ skill, harm: sumOf(skill.mzSkillHarmTypeList) })).sort((a, b) => b.harm - a.harm);
