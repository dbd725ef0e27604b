/** Uuids of the pieces that are ticked in the list of gear for an order. */
export const chosenPieces = new Set<string>();
