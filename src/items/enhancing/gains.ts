/** Id of an attribute, and by how much it rises. */
type AttributeGain = readonly [id: string, value: number];

/** Power that each enhancement level of a slot adds. */
const POWER_PER_LEVEL = 5;

/**
 * Sums the attributes that the slots give. `more`: share that the enhancement chain adds. Server and client both use
 * this.
 */
export function sumAttributeGains(gains: readonly AttributeGain[], more: number): Map<string, number> {
  const sums = new Map<string, number>();
  for (const [id, value] of gains) sums.set(id, (sums.get(id) ?? 0) + value);
  for (const [id, sum] of sums) sums.set(id, Math.round(sum * (1 + more)));
  return sums;
}

/** Power that the levels of the slots add. */
export const enhancementPower = (levels: readonly number[], more: number): number =>
  Math.round(POWER_PER_LEVEL * levels.reduce((sum, level) => sum + level, 0) * (1 + more));
