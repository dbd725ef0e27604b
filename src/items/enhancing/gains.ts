/** An attribute, and how much of it there is. */
type Gain = readonly [id: string, value: number];

/** What a level of a place adds to the power. */
const WORTH = 5;

/**
 * What places give together, by attribute. Server and client reckon alike. `more`: the part that the chain adds to it.
 */
export function sumGains(gains: readonly Gain[], more: number): Map<string, number> {
  const sums = new Map<string, number>();
  for (const [id, value] of gains) sums.set(id, (sums.get(id) ?? 0) + value);
  for (const [id, sum] of sums) sums.set(id, Math.round(sum * (1 + more)));
  return sums;
}

/** The same in power. */
export const worthOf = (levels: readonly number[], more: number): number =>
  Math.round(WORTH * levels.reduce((sum, level) => sum + level, 0) * (1 + more));
