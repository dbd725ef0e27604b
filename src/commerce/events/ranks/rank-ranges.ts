/** Ranges of ranks that get rewards at midnight, with the first and last rank of each. */
export const rankRanges: readonly (readonly [from: number, to: number])[] = [
  [1, 1],
  [2, 2],
  [3, 3],
  [4, 5],
  [6, 10],
  [11, 20],
];
