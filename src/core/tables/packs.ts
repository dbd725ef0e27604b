import { DataFileName } from './data-file-name';
import { table } from './table';

/** The lists on which packs stand; 0: on none. */
export const PackList = {
  NONE: 0,
  DAY: 1,
  WEEK: 2,
  HEIRLOOMS: 3,
  FIRST_CHARGE: 4,
  TRAINING: 5,
  LEGENDS: 6,
  RUNES: 19,
} as const;
export type PackList = (typeof PackList)[keyof typeof PackList];

/** A pack that is sold for real money, or given. */
export interface GiftRow {
  id: string;
  /** A `PackList`. */
  type: number;
  name: string;
  /** What is in it. */
  itemId: readonly (readonly [id: string, count: string])[];
  /** In whole units; 0: it is free. */
  price: number;
  /** What it has cost before; 0: the same. */
  oldPrice: number;
  /** Under which the store knows it. */
  goodId: string;
  /** How often it can be had; −1: without end. */
  limit: number;
  /** Its place in the list. */
  index: number;
  /** 1: never shown. */
  ignore: number;
  /** Packs with the same sign follow each other. */
  needSign: string;
  buyCondition: readonly string[];
  buyConditionPars: readonly string[];
}
export const giftTable = table<GiftRow>(DataFileName.GiftData);

/** What a store sells: money of the game, a pack, or something that its feature knows. */
export interface RechargeRow {
  id: string;
  name: string;
  /** 1: diamonds; 17: origin crystals; 0: it stands on neither list. */
  goodsType: number;
  /** 1: for everybody; 2: for accounts with rights. */
  showType: number;
  /** Only this channel lists it. */
  platformId: string;
  /** In whole units: so many vouchers or crystals pay for it, too. */
  rmb: number;
  /** Diamonds that it brings. */
  gold: number;
  /** What the stores of apps are told in place of that. */
  money: number;
  canUseYuanJing: number;
  /** Of the pack that it brings. */
  goodId: string;
  /** 2: packs are bought by it. */
  phoneType: number;
  /** What the first purchase brings besides. */
  magicPars: readonly (readonly (readonly [money: number, count: number])[])[];
  /** Its picture. */
  src: string;
  /** How its price reads where the host has money of its own. */
  douyin: string;
  desc: string;
}
export const rechargeTable = table<RechargeRow>(DataFileName.RechargeData);

/** A privilege: most stay for good. */
export interface PremiumRow {
  id: string;
  name: string;
  /** Its row among all that is sold for money. */
  rechargeId: string;
  /** How long it lasts; 0: for good. */
  days: number;
  /** Diamonds that come with it. */
  gold: number;
  /** Bound diamonds for each day. */
  daily: number;
  /** So many levels earlier gear can be worn. */
  equipLv: number;
}
export const premiumTable = table<PremiumRow>(DataFileName.zunXiangData);

/** What a gift for the first charge brings on each of its three days. */
export interface FirstChargeRow {
  id: string;
  day1: GiftRow['itemId'];
  day2: GiftRow['itemId'];
  day3: GiftRow['itemId'];
}
export const firstChargeTable = table<FirstChargeRow>(DataFileName.RechargeActiveData);

/** By day. Of several pieces of gear everybody gets the first that he can wear. */
export function firstChargeDays(
  { day1, day2, day3 }: FirstChargeRow,
  fits: (gearId: string) => boolean,
): GiftRow['itemId'][] {
  const isGear = (id: string) => id.startsWith('E');
  return [day1, day2, day3].map((day) => {
    const own = day.find(([id]) => isGear(id) && fits(id));
    return day.filter((award) => !isGear(award[0]) || award === own);
  });
}

/** An outfit that is sold for real money, in a chest with other goods. */
export interface LegendRow {
  id: string;
  /** The pack that sells it. */
  giftId: number;
  /** The key of its looks, with all its stars. */
  piFuId: string;
  name: string;
  quality: number;
  /** Whom it fits; 0: everybody. */
  job: number;
  magics: readonly string[];
  magicsPars: readonly number[];
  /** The key of a text that says what else comes with it, and the value in that text. */
  special: readonly [id: string, value: string];
  /** Such as "14.99". */
  price: string;
  /** How often it can be bought. */
  limit: number;
  boxName: string;
  box: readonly (readonly [tempId: string, count: string])[];
}

export const legendTable = table<LegendRow>(DataFileName.ChuanShuoPFData);
