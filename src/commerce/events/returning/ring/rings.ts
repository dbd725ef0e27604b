export const DOORS_PER_SIDE = 6;
export const DOOR_COUNT = DOORS_PER_SIDE * DOORS_PER_SIDE;

/** Ring of a door: 0 at the edge, 2 in the middle. */
export type Ring = 0 | 1 | 2;

export const ringOf = (door: number): Ring => {
  const [row, column] = [Math.floor(door / DOORS_PER_SIDE), door % DOORS_PER_SIDE];
  return Math.min(row, column, DOORS_PER_SIDE - 1 - row, DOORS_PER_SIDE - 1 - column) as Ring;
};

/** Returns the doors of a ring, clockwise from the upper left corner. */
export function doorsOfRing(ring: Ring): number[] {
  const [from, to] = [ring, DOORS_PER_SIDE - 1 - ring];
  const at = (row: number, column: number) => row * DOORS_PER_SIDE + column;
  const steps = Array.from({ length: to - from }, (_, i) => i);
  return [
    ...steps.map((i) => at(from, from + i)),
    ...steps.map((i) => at(from + i, to)),
    ...steps.map((i) => at(to, to - i)),
    ...steps.map((i) => at(to - i, from)),
  ];
}
