import type { SkillDataRow } from './skill-table';

/** `type` of a skill that the character casts by himself. */
export const AUTO = 1;

/** A skill that the character has learned. Whoever casts it, or shows how it rests, changes its last three fields. */
export interface LearnedSkill {
  id: number;
  lv: number;
  exp: number;
  /** `AUTO`, or he waits until the player presses it. */
  type: number;
  model: Readonly<SkillDataRow>;
  /** How often it can be used before it must rest. */
  releaseNum: number;
  /** On the server's clock, in milliseconds; 0: never cast. */
  cdEndTime: number;
  /** Whoever looks at it may raise it there. */
  btnShow?: boolean;
  /** When a channel may tick again; 0: it doesn't. */
  intervalEndTime: number;
}
