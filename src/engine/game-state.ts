/** What the game tells of itself to whoever tests it, field by field. */
export const gameState = new Map<string, () => unknown>();
