/** The two sides of the valley, as all messages number them. */
export const RED = 1;
export const BLUE = 2;
export type Side = typeof RED | typeof BLUE;
export const SIDES = [RED, BLUE] as const;

export const enemyOf = (side: Side): Side => (side === RED ? BLUE : RED);

/** Group number that colours a side's names. It is the number of the other side. */
export const groupOf = (side: Side): number => enemyOf(side);
