/**
 * Sorts the given array itself, and takes the upper middle of an even count.
 */
export const median = (numbers: number[]): number => numbers.sort((a, b) => a - b)[numbers.length >> 1]!;
