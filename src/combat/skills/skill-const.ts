export const SkillConst = {
  /** Slots of the quick bar that other players see. */
  QuickSkillMaxNumber: 10,
  AttackDistance: 10,
  /** Maximum number of characters in the name of a skill set. */
  LongestSetName: 12,
} as const;

/** Key of a skill in the skill table: "10000001" is the skill 10000 at level 1. */
export const levelIdOf = (skillId: number | string, level: number): string =>
  `${skillId}${String(level).padStart(3, '0')}`;

export const skillIdOf = (levelId: string): number => Number(levelId.slice(0, 5));
