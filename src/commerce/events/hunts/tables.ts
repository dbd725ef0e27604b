import type { Pair } from '../tables';

/** Row of a milestone: additional rewards for a number of draws. */
export interface HuntSumRow {
  id: string;
  count: number;
  item: readonly Pair[];
}

/** Row with the possible contents of a box of one grade. Each box holds one of the items. */
export interface GradeRow {
  id: string;
  awards: readonly Pair[];
  /** Chance of the grade, in percent. */
  chance: number;
}

/** Row with the number of draws that fill the bar in a round. */
export interface RoundRow {
  id: string;
  roundNum: number;
  changeDrawNum: number;
}

/** Values of `treasureType`: the vault for all draws, and the vault that a full bar opens. */
export const TreasureType = { STANDARD: 1, PREMIUM: 2 } as const;
export interface JackpotRow {
  id: string;
  reward: readonly Pair[];
  treasureType: number;
  /** Chance within the vault, in percent. */
  chance: number;
}
