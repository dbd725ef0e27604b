/** What talents and runes can change about a skill. Values are added up. */
export const changeKeys = [
  // Client and server read these alike.
  'attackSpeed',
  'consumNuqiRate',
  'consumFaliRate',
  'checkHp',
  'targetAdd',
  'skillCount',
  'buffEffMove',
  'buffEffAttack',
  /** The part taken off the cooldown, off the casting time (1: none is left), and added to the sizes of the area. */
  'cd',
  'cast',
  'range',
  /** 1: without its conditions and its cost. */
  'free',
  // Only the server reads these: the part added to harm or healing, the part of harm that comes back as health, and a buff.
  'damage',
  'drain',
  'buff',
] as const;
export type ChangeKey = (typeof changeKeys)[number];

/** A skill, what is changed about it, and by how much. The skill "0" stands for all. */
export type Change = readonly [skillId: string, key: ChangeKey, value: string];

/** A row that changes skills. Tables write the parts of a change as texts. */
export interface Changing {
  change: readonly (readonly string[])[];
}

/**
 * What all of that together changes about a property of a skill. The client asks with the talents that the player has
 * learned on the page in use, or with his enabled runes; the server with what it knows of him, and so nobody gets more
 * than he has learned. `rate`: how strong each of them is.
 */
export const changeOf = (
  rows: Iterable<{ row: Readonly<Changing>; rate?: number }>,
  skillId: number | string,
  key: ChangeKey,
): number => {
  let sum = 0;
  for (const { row, rate = 1 } of rows)
    for (const [id, changed, value] of row.change)
      if (changed === key && (id === '0' || id === `${skillId}`)) sum += Number(value) * rate;
  return sum;
};
