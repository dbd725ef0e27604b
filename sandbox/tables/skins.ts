/** Id of a character's default skin, and the key of that appearance. Races and classes count from 1. */
export const skinOf = (race: number, vocation: number): string => `10${race}${vocation}`;
export const skinKeyOf = (race: number, vocation: number): string => `${skinOf(race, vocation)}_0`;
