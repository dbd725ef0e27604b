import type { RungRow } from '../../ui/offers/rungs';

type ItemCount = readonly [tempId: string, count: string];

/** Level of a battle pass. */
export interface PassLevelRow extends RungRow {
  /** Battle pass to which the level belongs: `type` of a `PassPeriodRow`. */
  type: number;
  rewards: readonly ItemCount[];
  superRewards: readonly ItemCount[];
}

/** One battle pass. A new one follows when it ends. */
export interface PassPeriodRow {
  type: number;
  name: string;
  /** Id of the purchase that unlocks the paid track. */
  rechargeId: string;
  /** Model that wears the best outfit of the battle pass. */
  model: string;
}

/** Types of the supply passes in the table of funds. */
export const SupplyPass = { hunters: 6, career: 7 } as const;
export type SupplyPass = (typeof SupplyPass)[keyof typeof SupplyPass];

/** Price of a level in a supply pass, in diamonds. */
export const LEVEL_PRICE = 20;
/** Track number in the request that buys levels instead of claiming a reward. */
export const BUY_LEVELS_TRACK = 2;
