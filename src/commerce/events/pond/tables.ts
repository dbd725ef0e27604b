import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { OfferRow, Pair } from '../tables';

/** Row of a pool for fishing. Each pool has six kinds of fish, from the most common to the rarest. */
export interface PoolRow {
  id: string;
  name: string;
  /** Total points that unlock the pool. */
  need: number;
  /** Price of a round. */
  price: Pair;
  /** Factor for the points of the fish. */
  times: number;
  /** Name of the colours in which caught fish are shown. */
  look: string;
  fish: readonly string[];
  /** Chance of each kind, in percent. */
  rates: readonly number[];
}
export const poolTable = table<PoolRow>(DataFileName.LbFishData);

/** Row of an article in the fishing shop. */
export interface FishShopRow extends Omit<OfferRow, 'currPrice'> {
  currPrice: Pair;
}
export const fishShopTable = table<FishShopRow>(DataFileName.LbFishShopData);
