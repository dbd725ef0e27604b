/** Who falls more often in a raid loses the chest at its end. */
export const MOST_DEATHS = 5;

export const isGloryLost = (deaths: number): boolean => deaths > MOST_DEATHS;
