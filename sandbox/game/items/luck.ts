/** A whole number from 0 on. */
export const below = (count: number): number => Math.floor(Math.random() * count);

export const pick = <T>(list: readonly T[]): T => list[below(list.length)]!;
