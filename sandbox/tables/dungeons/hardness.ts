/** In heroic places: the health of bosses so many times for each who fights them, and so many times the harm. */
export const HEROIC = { health: 1.8, harm: 2 };
/** Where raids go, all are so many times as hard as that. */
export const hardnessOf = ({ isAbyss }: { isAbyss: boolean }): number => (isAbyss ? 1.6 : 1.5);
/** So many times for each of two who are one boss. */
export const ONE_OF_TWO = 0.75;

/** The armour that keeps off such a part of the harm from somebody of that level. */
export const armourFor = (part: number, lv: number): number => Math.round((part / (1 - part)) * (100 + 20 * lv));

/**
 * How hard a boss is: so many times the harm of what he strikes with, and of all of which players are warned. Whom he
 * calls stays for so many milliseconds.
 */
export const FULL_FORCE = { blows: 1, moves: 1, help: Number.POSITIVE_INFINITY };
/** In normal places, where people come alone, in what they have found, and may not know yet what helps. */
export const GENTLE = { blows: 0.3, moves: 0.07, help: 12_000 };
