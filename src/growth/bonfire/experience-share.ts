const EXPERIENCE_FACTOR_PER_LEVEL = 0.1;

/**
 * Share of experience that the bonfire adds. It rises with `gap`, the number of levels by which the account's highest
 * character is ahead. `range`: weight of a single level, and the maximum factor. Client and server both use this.
 */
export function bonfireExperienceShare(value: number, gap: number, [least, most]: readonly [number, number]): number {
  return value * Math.min(Math.max(gap * least * EXPERIENCE_FACTOR_PER_LEVEL + 1, least), most);
}

export const parseRange = (text: string): [number, number] => {
  const [least = 1, most = 1] = text.split(',').map(Number);
  return [least, most];
};
