/** Of the valley, in every message. */
export const RED = 1;
export const BLUE = 2;
export type Side = typeof RED | typeof BLUE;
export const SIDES = [RED, BLUE] as const;

export const enemyOf = (side: Side): Side => (side === RED ? BLUE : RED);

/** By which names take their colour: it counts the other way round. */
export const groupOf = (side: Side): number => enemyOf(side);
