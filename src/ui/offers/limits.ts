/** Something can be had only so often: a day, a week, for ever, or by all players together. */
export interface Limit {
  label: string;
  /** 0: used up. −1: there is no such limit. */
  left: number;
  /** −1: it is known to have no end. */
  of: number;
}

/** In the order in which they are given; the last one that applies is written. */
export function limitLine(limits: readonly Limit[]): string {
  const limit = limits.findLast(({ left, of }) => of > 0 && left >= 0);
  if (limit) return `${limit.label}: ${limit.left}/${limit.of}`;
  return limits.some(({ of }) => of < 0) ? 'Unlimited' : '';
}

/** How many can still be had; without a limit there is no end to it. */
export const cap = (limits: readonly Limit[]): number =>
  Math.min(...limits.filter(({ left }) => left >= 0).map(({ left }) => left));
