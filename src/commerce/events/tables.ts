import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { RungRow } from '../../ui/offers/rungs';

export type Pair = readonly [tempId: string, count: string];

/** When something begins and ends, in seconds of the server's clock. */
export interface WindowRow {
  id: string;
  opentime: string;
  endtime: string;
}
export const windowTable = table<WindowRow>(DataFileName.activityOpenTimeData);

/** A day, or what so many days bring together. */
export interface FeastDayRow {
  id: string;
  day: number;
  item: readonly Pair[];
}

/** What can be had only so often: −1 is without end. */
export interface OfferRow {
  id: string;
  awards: readonly Pair[];
  /** 0: it is free. */
  currPrice: number;
  buyNum: number;
  /** What it is called, where it hasn't the name of what it gives. */
  describe?: string;
}
export interface FeastPackRow extends OfferRow {
  oldPrice: number;
  /** What packs are paid with, where that isn't real money. */
  moneyType: number;
  describe: string;
  /** Of a pack that is bought with real money. */
  giftId: string;
}
/** A pack of a chain. It is known by its place there. */
export interface ChainRow {
  id: string;
  awards: readonly Pair[];
  /** 0: it is free. */
  currPrice: number;
  giftId: string;
}

/** A task, and what its end brings. */
export interface FeastTaskRow {
  id: string;
  awards: readonly Pair[];
  describe: string;
  /** 1: it never ends. */
  whetherCirculate: number;
  need: number;
}

export interface FeastLevelRow extends RungRow {
  id: string;
  rewards: readonly Pair[];
  superRewards: readonly Pair[];
}

/** What lies under the tiles of a board. The grand prize has no goods of its own: the player chooses it. */
export interface FeastTileRow {
  id: string;
  pos: number;
  /** 1: the grand prize. */
  type: number;
  award: readonly Pair[];
}
export interface FeastPrizeRow {
  id: string;
  award: readonly Pair[];
  /** From this round on it can be had. */
  round: number;
  /** So often; −1: without end. */
  max: number;
}
/** How likely something is, in percent. An empty item is the grand prize. */
export interface FeastChanceRow {
  id: string;
  item: Pair | readonly [];
  chance: number;
}

export interface FeastConstantRow {
  key: string;
  value: string;
}

/** What those places bring who have struck a beast hardest. */
export interface HuntPlaceRow {
  id: string;
  rank: readonly [from: number, to: number];
  rewards: readonly Pair[];
}
