import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Ways to pay for a summon, with their numbers in the request. */
export const PayWay = { free: 0, videoAd: 1, ticket: 2, diamonds: 3 } as const;
export type PayWay = (typeof PayWay)[keyof typeof PayWay];

/** Price of one rune, and of ten, for a way to pay: item id and count. Free runes come one by one. */
export interface SummonPriceRow {
  way: number;
  one: readonly string[];
  ten: readonly string[];
}

/** Runes of a quality in the pool of a class; 0 is the pool of all classes. */
export interface RunePoolRow {
  key: string;
  vocation: number;
  quality: number;
  /** Probability of this quality in percent. */
  chance: number;
  runes: readonly string[];
}

/** Pool of runes that the player can choose, with the runes of one class. */
export interface RunePoolChoiceRow {
  vocation: number;
  name: string;
  desc: string;
}

/** Rule for all summons, which consists of one number. */
export interface SummonRuleRow {
  key: string;
  value: string;
}

export const summonPriceTable = table<SummonPriceRow>(DataFileName.FuWenChouQuData);
export const runePoolTable = table<RunePoolRow>(DataFileName.FuWenAwardData);
export const runePoolChoiceTable = table<RunePoolChoiceRow>(DataFileName.FuWenChooseData);
