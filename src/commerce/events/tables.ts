import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { RungRow } from '../../ui/offers/rungs';

export type Pair = readonly [tempId: string, count: string];

/** Row with the beginning and end of an event, in seconds of the server's clock. */
export interface TimeWindowRow {
  id: string;
  opentime: string;
  endtime: string;
}
export const timeWindowTable = table<TimeWindowRow>(DataFileName.activityOpenTimeData);

/** Row of a day, or of a milestone for a number of days. */
export interface FeastDayRow {
  id: string;
  day: number;
  item: readonly Pair[];
}

/** Row of an offer with a limited number of purchases. −1: no limit. */
export interface OfferRow {
  id: string;
  awards: readonly Pair[];
  /** 0: the offer is free. */
  currPrice: number;
  buyNum: number;
  /** Name of the offer, if it isn't the name of the item. */
  describe?: string;
}
export interface FeastPackRow extends OfferRow {
  oldPrice: number;
  /** Currency, if the pack doesn't cost real money. */
  moneyType: number;
  describe: string;
  /** Id of the purchase, if the pack costs real money. */
  giftId: string;
}
/** Row of a pack in a chain. Requests name the pack by its position there. */
export interface ChainRow {
  id: string;
  awards: readonly Pair[];
  /** 0: the pack is free. */
  currPrice: number;
  giftId: string;
}

/** Row of a task, with its reward. */
export interface FeastTaskRow {
  id: string;
  awards: readonly Pair[];
  describe: string;
  /** 1: the task can be repeated without end. */
  whetherCirculate: number;
  need: number;
}

/** Row of a level in an event's pass. */
export interface FeastLevelRow extends RungRow {
  id: string;
  rewards: readonly Pair[];
  superRewards: readonly Pair[];
}

/** Row of a reward under a tile of the board. The grand prize has no item here, as the player chooses it. */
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
  /** Number of the round from which the prize can be chosen. */
  round: number;
  /** Number of times that a player can win the prize; −1: no limit. */
  max: number;
}
/** Row with the chance of a reward, in percent. An empty item stands for the grand prize. */
export interface FeastChanceRow {
  id: string;
  item: Pair | readonly [];
  chance: number;
}

export interface FeastConstantRow {
  key: string;
  value: string;
}

/** Row with the rewards for players who have dealt the most damage to a beast, by rank. */
export interface HuntPlaceRow {
  id: string;
  rank: readonly [from: number, to: number];
  rewards: readonly Pair[];
}
