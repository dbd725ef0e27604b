export const SIDE = 6;
export const DOORS = SIDE * SIDE;

/** From the edge to the middle. */
export type Ring = 0 | 1 | 2;

export const ringOf = (door: number): Ring => {
  const [row, column] = [Math.floor(door / SIDE), door % SIDE];
  return Math.min(row, column, SIDE - 1 - row, SIDE - 1 - column) as Ring;
};

/** The doors of a ring, clockwise from its upper left corner. */
export function around(ring: Ring): number[] {
  const [from, to] = [ring, SIDE - 1 - ring];
  const at = (row: number, column: number) => row * SIDE + column;
  const steps = Array.from({ length: to - from }, (_, i) => i);
  return [
    ...steps.map((i) => at(from, from + i)),
    ...steps.map((i) => at(from + i, to)),
    ...steps.map((i) => at(to, to - i)),
    ...steps.map((i) => at(to - i, from)),
  ];
}
