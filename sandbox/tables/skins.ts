/** A character's first skin, and the key of its look. Peoples and vocations count from 1. */
export const skinOf = (race: number, vocation: number): string => `10${race}${vocation}`;
export const skinKeyOf = (race: number, vocation: number): string => `${skinOf(race, vocation)}_0`;
