/** The game's day begins at 5:00 UTC. */
export const UTC_OFFSET = -18000;

/** The number of the game day in which an instant lies. */
export const gameDayOf = (ms: number): number => Math.floor((ms / 1000 + UTC_OFFSET) / 86400);
