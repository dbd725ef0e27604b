/** Something can be had only so often: a day, a week, for ever, or by all players together. */
export interface Limit {
  label: string;
  /** 0: used up. −1: there is no such limit. */
  left: number;
  of: number;
}

/** In the order in which they are given; the last one that applies is written. */
export function limitLine(limits: readonly Limit[]): string {
  const limit = limits.findLast(({ left, of }) => of > 0 && left >= 0);
  return limit ? `${limit.label}: ${limit.left}/${limit.of}` : '';
}

/** How many can still be had; without a limit there is no end to it. */
export const cap = (limits: readonly Limit[]): number =>
  Math.min(...limits.filter(({ left }) => left >= 0).map(({ left }) => left));
