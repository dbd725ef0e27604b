export interface BonfireLevelRow {
  id: string;
  lv: number;
  /** Experience needed to reach the next level; 0 at the last one. */
  exper: number;
}

/** Types of bonfire skills. Basic skills rise with the bonfire, special ones by quests. */
export const BASIC_SKILL_TYPE = 1;
export const SPECIAL_SKILL_TYPE = 2;

/** A skill of the bonfire at one of its levels. */
export interface BonfireSkillRow {
  key: string;
  /** Id of the skill. */
  id: string;
  lv: number;
  /** Type of the skill: basic or special. */
  type: number;
  /** Position in the list. */
  tempId: string;
  name: string;
  icon: string;
  desc: string;
  skillAttrPars: readonly number[];
  /** Id of the attribute that the skill raises; empty: it has another effect. */
  magic: string;
  /** Quests that raise the skill. */
  otherpar: readonly string[];
}

/** Ids of the bonfire skills with special effects. */
export const EXPERIENCE_SKILL = '10000';
export const SHIRT_SKILL = '60000';
export const TWO_TEXTS_SKILL = '70000';
export const STRENGTH_SKILL = '80000';
