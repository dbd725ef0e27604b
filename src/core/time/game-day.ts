/** Seconds added to UTC to get the game's time. The game's day begins at 5:00 UTC. */
export const UTC_OFFSET = -18000;

/** Number of the game's day at a time in milliseconds. */
export const gameDayOf = (ms: number): number => Math.floor((ms / 1000 + UTC_OFFSET) / 86400);
