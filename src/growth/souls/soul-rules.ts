/** Client and server both use these functions. */

/** Value of `state` for a soul or badge that the player can't use yet. */
export const LOCKED_SOUL_STATE = 1;

export const soulStepKey = (id: string, step: number): string => `${id}_${step}`;

/** Number of levels in a tier. */
const LEVELS_PER_TIER = 10;
/** Highest tier. The first one is 0. */
const MAX_TIER = 4;
export const tierAt = (level: number): number => Math.min(MAX_TIER, Math.floor(level / LEVELS_PER_TIER));

export const averageLevel = (souls: readonly { lv: number }[]): number =>
  souls.length ? Math.floor(souls.reduce((sum, { lv }) => sum + lv, 0) / souls.length) : 0;
