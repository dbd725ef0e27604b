import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { OfferRow, Pair } from '../tables';

/** Where one can fish. What swims there are six kinds, from the commonest to the rarest. */
export interface PoolRow {
  id: string;
  name: string;
  /** Points ever fished that open it. */
  need: number;
  /** What a cast costs. */
  price: Pair;
  /** By which the points of its fish are multiplied. */
  times: number;
  /** The colours in which its fish are seen in the net. */
  look: string;
  fish: readonly string[];
  /** How often each comes, in percent. */
  rates: readonly number[];
}
export const poolTable = table<PoolRow>(DataFileName.LbFishData);

/** What fishermen sell each other. */
export interface FishShopRow extends Omit<OfferRow, 'currPrice'> {
  currPrice: Pair;
}
export const fishShopTable = table<FishShopRow>(DataFileName.LbFishShopData);
