/** What client and server reckon alike. */

/** The `state` of what the player can't use yet. */
export const LOCKED = 1;

export const stepKey = (id: string, step: number): string => `${id}_${step}`;

/** So many levels of the badge are a tier, and there are five of these. */
const TIER = 10;
const BEST = 4;
export const tierAt = (level: number): number => Math.min(BEST, Math.floor(level / TIER));

export const averageOf = (souls: readonly { lv: number }[]): number =>
  souls.length ? Math.floor(souls.reduce((sum, { lv }) => sum + lv, 0) / souls.length) : 0;
