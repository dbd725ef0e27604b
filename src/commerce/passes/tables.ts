import type { RungRow } from '../../ui/offers/rungs';

type Pair = readonly [tempId: string, count: string];

/** A level of the battle pass. */
export interface PassLevelRow extends RungRow {
  /** The period. */
  type: number;
  rewards: readonly Pair[];
  superRewards: readonly Pair[];
}

export interface PassPeriodRow {
  type: number;
  name: string;
  /** By which its paid track is bought. */
  rechargeId: string;
  /** Who wears the best of it. */
  model: string;
}

/** The supply passes stand among the funds, by these types. */
export const SupplyPass = { hunters: 6, career: 7 } as const;
export type SupplyPass = (typeof SupplyPass)[keyof typeof SupplyPass];

/** Diamonds for a level of theirs. */
export const LEVEL_PRICE = 20;
/** The track that stands for buying levels. */
export const BUY_LEVELS = 2;
