/** The places that are rewarded at midnight, from the first of a band to its last. */
export const places: readonly (readonly [from: number, to: number])[] = [
  [1, 1],
  [2, 2],
  [3, 3],
  [4, 5],
  [6, 10],
  [11, 20],
];
