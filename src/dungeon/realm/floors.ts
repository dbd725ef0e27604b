/** From here on a floor can be tried with the rules of the season. */
export const CHALLENGE = 8;

/** How far ahead of his best floor somebody may begin. */
export interface FloorRules {
  /** So many floors are open to all. */
  rangeFloor1: number;
  /** `addFloor2` floors ahead up to here, and from here on `addFloor1`. */
  rangeFloor2: number;
  addFloor1: number;
  addFloor2: number;
}

/** The highest floor that the leader of a party can choose. What nobody knows of the rules is `NaN`, and then forbids nothing. */
export function highestFloor(
  best: number,
  last: number,
  { rangeFloor1, rangeFloor2, addFloor1, addFloor2 }: FloorRules,
): number {
  if (best < rangeFloor1) return rangeFloor1;
  if (best >= rangeFloor1 && best < rangeFloor2) return best + addFloor2;
  if (best >= rangeFloor2 && best < last) return best + addFloor1;
  return last;
}
