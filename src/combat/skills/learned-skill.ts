import type { SkillDataRow } from './skill-table';

/** `type` of a skill that auto-battle casts. */
export const AUTO_CAST_SKILL_TYPE = 1;

/**
 * Skill that the character has learned. Casts and cooldown displays change `releaseNum`, `cdEndTime` and
 * `intervalEndTime`.
 */
export interface LearnedSkill {
  id: number;
  lv: number;
  exp: number;
  /** `AUTO_CAST_SKILL_TYPE`: auto-battle casts the skill. Other values: only the player does. */
  type: number;
  model: Readonly<SkillDataRow>;
  /** Charges that are left before the cooldown. */
  releaseNum: number;
  /** End of the cooldown on the server's clock, in milliseconds; 0: never cast. */
  cdEndTime: number;
  /** Whether the dialog of the skill offers to raise its level. */
  btnShow?: boolean;
  /** Time of the next tick of a channel; 0: no ticks. */
  intervalEndTime: number;
}
