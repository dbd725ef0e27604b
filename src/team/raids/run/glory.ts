/** Number of deaths in a raid up to which a player gets the chest at its end. */
export const MAX_DEATHS = 5;

export const isChestLost = (deaths: number): boolean => deaths > MAX_DEATHS;
