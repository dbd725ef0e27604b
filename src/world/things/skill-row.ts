/** What an entity has to know of a skill to show it. */
export interface SkillRow {
  id: number;
  /** `SkillType` */
  skillType: number;
  /** 1: from afar. */
  rangeType: number;
}
