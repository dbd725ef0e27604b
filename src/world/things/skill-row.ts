/** What the world needs to know of a skill to show it. */
export interface SkillRow {
  id: number;
  /** One of `SkillType`. */
  skillType: number;
  /** 1: the skill is used from a distance. */
  rangeType: number;
}
