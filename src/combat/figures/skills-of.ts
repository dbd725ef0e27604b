/*
 * Works out the damage of skills from their hit statistics and finds their rows in the skill
 * table. The sums are made before sorting and returned with the skills, so callers needn't add up
 * the hits again.
 */
import type { Body } from '../../net/bodies';
import { levelIdOf } from '../skills/skill-const';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow } from '../skills/skill-table';

export type SkillDamage = Body<'MzSkillHarm'>;
type HitStats = Body<'MzHarmType'>;

/** Ids of the skills that exist at one level only. */
const SINGLE_LEVEL_SKILLS: readonly string[] = ['29999', '29998'];
const FIRST_SKILL_LEVEL = 1;
const LEVEL_OF_SINGLE_LEVEL_SKILLS = 999;

/**
 * Skill `29999` is looked up at level 999 and an unlisted one at level 1, whatever level the
 * player has reached.
 */
export const skillRowOf = (skillId: string): Readonly<SkillDataRow> | null =>
  SkillManager.getSkillConfig(
    levelIdOf(skillId, SINGLE_LEVEL_SKILLS.includes(skillId) ? LEVEL_OF_SINGLE_LEVEL_SKILLS : FIRST_SKILL_LEVEL),
  );

/**
 * Rebuilt from averages: 24 hits of 120 and 6 of 240 give 2880 + 1440 = 4320. Without hits it is
 * 0.
 */
const totalDamageOf = (hits: readonly HitStats[]): number =>
  hits.reduce((sum, { typeAvgHarm, typeTriggerCount }) => sum + typeAvgHarm * typeTriggerCount, 0);

/** Damage of each skill, the highest first. */
export const damageBySkill = (skills: readonly SkillDamage[]): { skill: SkillDamage; harm: number }[] =>
  skills.map((skill) => ({ skill, harm: totalDamageOf(skill.mzSkillHarmTypeList) })).sort((a, b) => b.harm - a.harm);
