import type { Pair } from '../tables';

/** What so many draws bring besides. */
export interface HuntSumRow {
  id: string;
  count: number;
  item: readonly Pair[];
}

/** Of its grade a box holds one thing. */
export interface GradeRow {
  id: string;
  awards: readonly Pair[];
  /** In percent. */
  chance: number;
}

/** So many draws fill the bar of a round. */
export interface RoundRow {
  id: string;
  roundNum: number;
  changeDrawNum: number;
}

/** The vault that is open to each draw, and the one that a full bar opens. */
export const Vault = { STANDARD: 1, PREMIUM: 2 } as const;
export interface JackpotRow {
  id: string;
  reward: readonly Pair[];
  treasureType: number;
  /** In percent, of its vault. */
  chance: number;
}
