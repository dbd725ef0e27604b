/** Those that the player has ticked in a list from which he chooses, by uuid. */
export const chosenPieces = new Set<string>();
