/** Sides of the valley, by their numbers in all messages. */
export const RED = 1;
export const BLUE = 2;
export type Side = typeof RED | typeof BLUE;
export const SIDES = [RED, BLUE] as const;

export const enemyOf = (side: Side): Side => (side === RED ? BLUE : RED);

/** Returns the group number that gives a side's names their colour. It is the number of the other side. */
export const groupOf = (side: Side): number => enemyOf(side);
