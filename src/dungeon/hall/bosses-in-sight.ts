/** Number of bosses that the hall shows for a dungeon. */
export const MAX_BOSSES_IN_SIGHT = 3;

/** Returns the bosses that the hall shows, from left to right. The last boss of the dungeon stands in the middle. */
export function bossesInSight(ids: readonly string[]): readonly (string | undefined)[] {
  const [first, second] = ids.slice(0, -1);
  return [first, ids.at(-1), second];
}
