/** Properties of a skill that talents and runes can change. Values are added up. */
export const skillChangeKeys = [
  // Properties that client and server both read.
  'attackSpeed',
  'consumNuqiRate',
  'consumFaliRate',
  'checkHp',
  'targetAdd',
  'skillCount',
  'buffEffMove',
  'buffEffAttack',
  /** Share by which the cooldown gets shorter. */
  'cd',
  /** Share by which the casting time gets shorter. 1: no casting time is left. */
  'cast',
  /** Share by which the area gets larger. */
  'range',
  /** 1: the skill has no conditions and no cost. */
  'free',
  // Properties that only the server reads: the share added to damage or healing, the share of the damage that comes
  // back as health, and a buff.
  'damage',
  'drain',
  'buff',
] as const;
export type SkillChangeKey = (typeof skillChangeKeys)[number];

/** Skill id ("0" for all skills), the property that changes, and by how much. */
export type SkillChange = readonly [skillId: string, key: SkillChangeKey, value: string];

/** Row of a talent or rune that changes skills. Tables write all parts of a change as texts. */
export interface SkillChangingRow {
  change: readonly (readonly string[])[];
}

/**
 * Sums what talents or runes change about a property of a skill. The client passes the talents of the page in use, or
 * the enabled runes. The server passes those that it has stored, so that no player gets more than he has learned.
 * `rate`: strength of a row.
 */
export const sumOfSkillChanges = (
  rows: Iterable<{ row: Readonly<SkillChangingRow>; rate?: number }>,
  skillId: number | string,
  key: SkillChangeKey,
): number => {
  let sum = 0;
  for (const { row, rate = 1 } of rows)
    for (const [id, changed, value] of row.change)
      if (changed === key && (id === '0' || id === `${skillId}`)) sum += Number(value) * rate;
  return sum;
};
