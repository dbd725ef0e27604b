import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Types of limited-time offers. */
export const OfferType = { pack: 1, bundle: 2, heirloom: 3 } as const;
export type OfferType = (typeof OfferType)[keyof typeof OfferType];

/** Pack with a discount. */
export interface TimedPackRow {
  id: string;
  /** Price without the discount, in whole currency units. */
  oldPrice: number;
  /** Discount and value of the pack, both as texts such as "80%". */
  off: string;
  value: string;
  /** Number of diamonds that come with the pack. */
  rebate: number;
}
export const timedPackTable = table<TimedPackRow>(DataFileName.limitNormalGifData);

/** Bundle of several packs. They can be bought one by one, or all together for less. */
export interface TimedBundleRow {
  id: string;
  name: string;
  gifts: readonly string[];
  /** Id of the pack that contains all packs of the bundle. */
  all: string;
}
export const timedBundleTable = table<TimedBundleRow>(DataFileName.limitSpecialGifData);

/** Small pack for new players. */
export interface NewbieGiftRow {
  id: string;
  /** Number of days for which the pack can be bought. */
  days: number;
}
export const newbieGiftTable = table<NewbieGiftRow>(DataFileName.VotLimitGiftData);
