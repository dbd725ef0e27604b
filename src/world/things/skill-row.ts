/** Columns of a skill that the world needs to show it. */
export interface SkillRow {
  id: number;
  /** One of `SkillType`. */
  skillType: number;
  /** 1: the skill is used from a distance. */
  rangeType: number;
}
