/** Lowest floor that a team can try as a challenge, with the affixes of the season. */
export const FIRST_CHALLENGE_FLOOR = 8;

/** Limits how far above the best floor of its leader a team can begin. */
export interface FloorRules {
  /** Highest floor that is open to everybody. */
  rangeFloor1: number;
  /** Best floor from which the leader can choose `addFloor1` floors more. Below it, `addFloor2` floors more. */
  rangeFloor2: number;
  addFloor1: number;
  addFloor2: number;
}

/**
 * Returns the highest floor that the leader of a team can choose. Numbers that the table lacks are `NaN`, and then
 * limit nothing.
 */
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
