export const SkillConst = {
  /** Slots of the skill bar that others see. */
  QuickSkillMaxNumber: 10,
  AttackDistance: 10,
  /** Letters in the name of a set of skills. */
  LongestSetName: 12,
} as const;

/** The key of a skill's row: "10000001" is the skill 10000 at level 1. */
export const levelIdOf = (skillId: number | string, level: number): string =>
  `${skillId}${String(level).padStart(3, '0')}`;

export const skillIdOf = (levelId: string): number => Number(levelId.slice(0, 5));
