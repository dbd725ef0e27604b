import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Values of `type` in the rows of cards. */
export const GEAR_CARD_TYPE = 9;
export const MONSTER_CARD_TYPE = 10;

/** A card of the collection. */
export interface CardRow {
  id: string;
  type: number;
  /** One of `CANGPIN_SOURCE`, and the number of a place from that source. */
  source: readonly number[];
  /** Quality of the card, from 0 on. */
  quality: number;
  name: string;
  /** Name for players of the second faction. */
  namebuluo: string;
  /** Item that activates the card and adds its stars. */
  Equipid: string;
  /** Player level needed to activate the card. */
  playerLv: number;
  effectDesc: string;
  /** Ids of the main attributes. Their values stand in the rows of the card's levels. */
  magicAttrs1: readonly string[];
  /** Ids of the advanced attributes. */
  seniorAttr_0: readonly string[];
  seniorAttr_0Pars: readonly number[];
  index: number;
  /** 1: the card isn't part of the collection. */
  ignore: number;
}

/** Attributes of a card at a level, and the price of the next level. */
export interface CardLevelRow {
  key: string;
  mainMagicVal: readonly number[];
  playerLv: number;
  /** Item that the next level costs: id and count. */
  costItem: readonly string[];
  /** Currency that the next level costs: id and amount. */
  costCurrency: readonly string[];
}

/** Price of a card's next star, and the shares by which the stars raise main and advanced attributes. */
export interface CardStarRow {
  key: string;
  mainMagicVal: number;
  seniorMagicVal: number;
  costEquip: readonly (readonly string[])[];
  costCurrency: readonly string[];
}

/** Attributes that a set gives once all its cards have a number of stars. */
export interface CardSetRow {
  id: string;
  /** Type of the cards. */
  type2: number;
  /** Id of the set. */
  type: string;
  name: string;
  cpIds: readonly string[];
  star: number;
  suitAttr: readonly string[];
  suitAttr_Pars: readonly number[];
  ignore: number;
}

/** Reward for a number of active cards, levels or stars. */
export interface CardRewardRow {
  id: string;
  type: number;
  name: string;
  items: readonly (readonly string[])[];
  count: number;
}

/** Names of places in the columns `name1` and so on: "text@colour", or a text for each faction and the colour. */
export type CardSourceRow = Readonly<Record<string, string>>;

export const cardTable = table<CardRow>(DataFileName.CangPinData);
export const cardLevelTable = table<CardLevelRow>(DataFileName.CangPinLvData);
export const cardStarTable = table<CardStarRow>(DataFileName.CangPinXingData);
export const cardSetTable = table<CardSetRow>(DataFileName.CangPinTaoZhuangData);
export const cardRewardTable = table<CardRewardRow>(DataFileName.CangPinShouJiData);
export const cardSourceTable = table<CardSourceRow>(DataFileName.CangPinLaiYuanData);
