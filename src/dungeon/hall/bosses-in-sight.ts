/** So many stand behind the gate. */
export const IN_SIGHT = 3;

/** Three of them, from left to right: the last one stands in the middle. */
export function bossesInSight(ids: readonly string[]): readonly (string | undefined)[] {
  const [first, second] = ids.slice(0, -1);
  return [first, ids.at(-1), second];
}
