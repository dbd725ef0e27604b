/** Functions that return the state of the game to tests, by the name of the field. */
export const gameState = new Map<string, () => unknown>();
