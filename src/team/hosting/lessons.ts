/** Monsters that are more levels below somebody bring him no experience. */
const LESSON = 5;

export const teaches = (monster: number, killer: number): boolean => killer - monster <= LESSON;
