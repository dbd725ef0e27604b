/** Returns a random whole number from 0 to `count` - 1. */
export const randomBelow = (count: number): number => Math.floor(Math.random() * count);

export const pickRandom = <T>(list: readonly T[]): T => list[randomBelow(list.length)]!;

export const shuffled = <T>(list: readonly T[]): T[] =>
  list
    .map((one) => ({ one, place: Math.random() }))
    .sort((a, b) => a.place - b.place)
    .map(({ one }) => one);
