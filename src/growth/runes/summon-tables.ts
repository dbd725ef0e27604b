import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Ways to pay for a summon, by their numbers in the request. */
export const PayWay = { free: 0, film: 1, ticket: 2, diamonds: 3 } as const;
export type PayWay = (typeof PayWay)[keyof typeof PayWay];

/** What a way takes for one rune, and for ten: an item and how many. Free ones come one by one. */
export interface PriceRow {
  way: number;
  one: readonly string[];
  ten: readonly string[];
}

/** The runes of a quality in the pool of a vocation; 0 is everybody's. */
export interface PoolRow {
  key: string;
  vocation: number;
  quality: number;
  /** In percent. */
  chance: number;
  runes: readonly string[];
}

/** A pool that can be chosen. */
export interface PoolChoiceRow {
  vocation: number;
  name: string;
  desc: string;
}

/** A number that all summons follow. */
export interface RuleRow {
  key: string;
  value: string;
}

export const priceTable = table<PriceRow>(DataFileName.FuWenChouQuData);
export const poolTable = table<PoolRow>(DataFileName.FuWenAwardData);
export const poolChoiceTable = table<PoolChoiceRow>(DataFileName.FuWenChooseData);
