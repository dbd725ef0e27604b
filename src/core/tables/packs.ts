import { DataFileName } from './data-file-name';
import { table } from './table';

/** Lists in the shop on which packs can appear. 0: none. */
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

/** A pack that is sold for real money or given for free. */
export interface GiftRow {
  id: string;
  /** List on which the pack appears, a `PackList`. */
  type: number;
  name: string;
  /** Items in the pack. */
  itemId: readonly (readonly [id: string, count: string])[];
  /** Price in whole currency units. 0: free. */
  price: number;
  /** Price before a discount. 0: there is no discount. */
  oldPrice: number;
  /** Id of the product in the app stores. */
  goodId: string;
  /** How often a player can get the pack. -1: without limit. */
  limit: number;
  /** Position in the list. */
  index: number;
  /** 1: the pack is never shown. */
  ignore: number;
  /** Of the packs with the same sign, only the latest that is on offer is shown. */
  needSign: string;
  buyCondition: readonly string[];
  buyConditionPars: readonly string[];
}
export const giftTable = table<GiftRow>(DataFileName.GiftData);

/** A product that is sold for real money: diamonds, crystals, a pack, or something that a feature handles itself. */
export interface RechargeRow {
  id: string;
  name: string;
  /** 1: diamonds; 17: origin crystals; 0: on neither of these lists. */
  goodsType: number;
  /** 1: shown to everybody; 2: only to accounts with GM rights. */
  showType: number;
  /** Channel that lists the product. Empty: all channels. */
  platformId: string;
  /** Price in whole currency units, and in vouchers or crystals. */
  rmb: number;
  /** Number of diamonds that the player gets. */
  gold: number;
  /** Number of diamonds in the description for app stores, which replaces `gold` there. */
  money: number;
  canUseYuanJing: number;
  /** Id of the pack that the player gets. */
  goodId: string;
  /** 2: the product is the purchase of a pack. */
  phoneType: number;
  /** Extra reward for the first purchase of this product. */
  magicPars: readonly (readonly (readonly [money: number, count: number])[])[];
  /** Picture of the diamonds or crystals on the product's card, such as "heap_5". */
  src: string;
  /** Text of the price in host apps that have their own currency. */
  douyin: string;
  desc: string;
}
export const rechargeTable = table<RechargeRow>(DataFileName.RechargeData);

/** A privilege, which can be bought. Most are permanent. */
export interface PremiumRow {
  id: string;
  name: string;
  /** Id of the row in `RechargeData` with the price. */
  rechargeId: string;
  /** Days for which the privilege lasts. 0: permanent. */
  days: number;
  /** Diamonds that the player gets with the purchase. */
  gold: number;
  /** Bound diamonds that the player gets each day. */
  daily: number;
  /** Number of levels by which gear can be worn earlier. */
  equipLv: number;
}
export const premiumTable = table<PremiumRow>(DataFileName.zunXiangData);

/** Items that the player gets on the three days after his first top-up. */
export interface FirstChargeRow {
  id: string;
  day1: GiftRow['itemId'];
  day2: GiftRow['itemId'];
  day3: GiftRow['itemId'];
}
export const firstChargeTable = table<FirstChargeRow>(DataFileName.RechargeActiveData);

/** Lists the items of each day. If a day has several pieces of gear, the player gets the first one that fits him. */
export function firstTopUpItems(
  { day1, day2, day3 }: FirstChargeRow,
  fits: (gearId: string) => boolean,
): GiftRow['itemId'][] {
  const isGear = (id: string) => id.startsWith('E');
  return [day1, day2, day3].map((day) => {
    const own = day.find(([id]) => isGear(id) && fits(id));
    return day.filter((award) => !isGear(award[0]) || award === own);
  });
}

/** An outfit that is sold for real money, in a chest with other items. */
export interface LegendRow {
  id: string;
  /** Id of the pack that sells the outfit. */
  giftId: number;
  /** Key in `PiFuAdvenData` of the outfit at its highest number of stars: "381_5" is the outfit 381 with five stars. */
  piFuId: string;
  name: string;
  quality: number;
  /** Class that can wear the outfit. 0: all. */
  job: number;
  magics: readonly string[];
  magicsPars: readonly number[];
  /** Key of a text about what else comes with the outfit, and the value for that text. */
  special: readonly [id: string, value: string];
  /** Price as a text, such as "14.99". */
  price: string;
  /** How often a player can buy the outfit. */
  limit: number;
  boxName: string;
  box: readonly (readonly [tempId: string, count: string])[];
}

export const legendTable = table<LegendRow>(DataFileName.ChuanShuoPFData);
