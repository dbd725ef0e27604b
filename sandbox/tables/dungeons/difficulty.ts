/** Factors for bosses in heroic dungeons: health for each player, and damage. */
export const HEROIC = { health: 1.8, harm: 2 };
/** Factor for the strength of monsters in a raid, compared with heroic dungeons. */
export const raidStrength = ({ isAbyss }: { isAbyss: boolean }): number => (isAbyss ? 1.6 : 1.5);
/** Factor for the strength of each of two bosses who fight together. */
export const ONE_OF_TWO = 0.75;

/** Returns the armour that keeps off a part of the damage from a character of a level. */
export const armourFor = (part: number, lv: number): number => Math.round((part / (1 - part)) * (100 + 20 * lv));

/**
 * Strength of a boss: factors for the damage of his normal attacks and of those with a warning, and milliseconds for
 * which the monsters stay that he summons.
 */
export const FULL_FORCE = { blows: 1, moves: 1, help: Number.POSITIVE_INFINITY };
/** Strength in normal dungeons, which players enter alone, with simple gear, and without knowing the bosses. */
export const REDUCED_FORCE = { blows: 0.3, moves: 0.07, help: 12_000 };
