import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** The `type` of a card. */
export const GEAR = 9;
export const MONSTERS = 10;

/** A card of the collection. */
export interface CardRow {
  id: string;
  type: number;
  /** One of `CANGPIN_SOURCE`, and a place of that kind. */
  source: readonly number[];
  /** From 0 on. */
  quality: number;
  name: string;
  /** What the second faction calls it. */
  namebuluo: string;
  /** The item that makes it activatable, and that its stars take. */
  Equipid: string;
  /** The player's level that activating it asks for. */
  playerLv: number;
  effectDesc: string;
  /** Main attributes, whose values stand in the rows of its levels. */
  magicAttrs1: readonly string[];
  /** Advanced ones. */
  seniorAttr_0: readonly string[];
  seniorAttr_0Pars: readonly number[];
  index: number;
  /** 1: it is no part of the collection. */
  ignore: number;
}

/** What a card gives at a level, and what the step to the next one asks for. */
export interface CardLevelRow {
  key: string;
  mainMagicVal: readonly number[];
  playerLv: number;
  /** An item and how many, a currency and how much. */
  costItem: readonly string[];
  costCurrency: readonly string[];
}

/** The same for a star: it raises main and advanced attributes by these parts. */
export interface CardStarRow {
  key: string;
  mainMagicVal: number;
  seniorMagicVal: number;
  costEquip: readonly (readonly string[])[];
  costCurrency: readonly string[];
}

/** What a set gives once all of its cards have so many stars. */
export interface CardSetRow {
  id: string;
  /** The type of its cards. */
  type2: number;
  /** The set. */
  type: string;
  name: string;
  cpIds: readonly string[];
  star: number;
  suitAttr: readonly string[];
  suitAttr_Pars: readonly number[];
  ignore: number;
}

/** For so many active cards, levels or stars. */
export interface CardRewardRow {
  id: string;
  type: number;
  name: string;
  items: readonly (readonly string[])[];
  count: number;
}

/** The names of places: `name1` and so on, each "text@colour" or a text for each faction and the colour. */
export type CardSourceRow = Readonly<Record<string, string>>;

export const cardTable = table<CardRow>(DataFileName.CangPinData);
export const cardLevelTable = table<CardLevelRow>(DataFileName.CangPinLvData);
export const cardStarTable = table<CardStarRow>(DataFileName.CangPinXingData);
export const cardSetTable = table<CardSetRow>(DataFileName.CangPinTaoZhuangData);
export const cardRewardTable = table<CardRewardRow>(DataFileName.CangPinShouJiData);
export const cardSourceTable = table<CardSourceRow>(DataFileName.CangPinLaiYuanData);
