import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** What can be had for a short time. */
export const OfferType = { pack: 1, bundle: 2, heirloom: 3 } as const;
export type OfferType = (typeof OfferType)[keyof typeof OfferType];

/** A pack for less than usual. */
export interface TimedPackRow {
  /** Of the gift. */
  id: string;
  /** In whole units. */
  oldPrice: number;
  /** Both such as "80%". */
  off: string;
  value: string;
  /** Diamonds that come with it. */
  rebate: number;
}
export const timedPackTable = table<TimedPackRow>(DataFileName.limitNormalGifData);

/** Three gifts that can be bought one by one, or all together for less. */
export interface TimedBundleRow {
  id: string;
  name: string;
  gifts: readonly string[];
  /** The gift that holds all of them. */
  all: string;
}
export const timedBundleTable = table<TimedBundleRow>(DataFileName.limitSpecialGifData);

/** A small one for newcomers. */
export interface NewbieGiftRow {
  id: string;
  /** How long it is there. */
  days: number;
}
export const newbieGiftTable = table<NewbieGiftRow>(DataFileName.VotLimitGiftData);
