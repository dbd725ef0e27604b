import { DataFileName } from '../../core/tables/data-file-name';
import type { ItemRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

/** Columns that both tables of items have. */
interface CommonItemRow extends ItemRow {
  mainType: number;
  subType: number;
  /** Container in which the item belongs. */
  packageType: number;
  needLv: number;
}

/** Row for an item that isn't gear. */
export interface GoodsRow extends CommonItemRow {
  /** Category of the item, in words. */
  mainTypeName: string;
  desc: string;
  /** 0: the item can't be used. */
  canUse: number;
  /** 0: only one can be used at a time. */
  canBatch: number;
  /** Cooldown group: items with the same word share their cooldown. Empty: the item has its own. */
  useCD: string;
  /** Cooldown in milliseconds; empty: none. */
  useCDPars: number | null;
  /** Id of what the item improves, such as a collection card. */
  xitongId: string;
  /** Items that a use grants, as texts such as "I0020005,3". */
  basicMP1Par: readonly string[];
  /** Items in a box of which the player chooses one: ids and counts. */
  choice: readonly (readonly string[])[];
  /** Items in a box that are given at random: ids and counts. */
  holds?: readonly (readonly string[])[];
  /** Items or currencies that a use costs besides the item itself: ids and counts. */
  useCost: readonly (readonly string[])[];
  /** Ways to get the item: a text, then the words of a command. */
  ways: readonly (readonly string[])[];
  /** Ways for the second faction, if they differ. */
  waysbuluo?: readonly (readonly string[])[];
  /** 1: a player who lacks the item is shown the ways to get it. */
  ableGuild: number;
}

/** Columns with attributes and their values, numbered from 0. */
type AttributeColumns<Name extends string> = {
  readonly [Column in `${Name}_${number}` | `${Name}_${number}Pars`]?: string | number | null;
};

export interface GearRow
  extends CommonItemRow,
    AttributeColumns<'mainAttr'>,
    AttributeColumns<'specific'>,
    AttributeColumns<'appAttr'> {
  /** Picture of the weapon in a character's hand. */
  modelId: string;
  /** Worn set that the piece is for: `bodyEquip1` or `bodyEquip2`. */
  pType: number;
  /** Slots of the set in which the piece fits. */
  place: readonly number[];
  /** 1: the piece takes both hands. */
  otherPlace: number;
  /** Classes that may wear the piece; empty or 0: all. */
  vocation: readonly number[];
  needVocation: string;
  /** Required level of the variant from the secret realms. */
  dmjNeedLv: number;
  itemLv: number;
  zhanli: number;
  /** 1: each piece has randomly rolled attributes. */
  random: number;
  /** Milliseconds between two attacks. */
  delay: number | null;
  /** Kind of gear in words; `equipType2` is more exact. */
  equipType1: string;
  equipType2: string;
  effectDesc: string;
  suitID: string;
  /** Index into the texts of `LanguageConst.binding`. */
  binding: number;
  /** 1: only one such piece can be worn. */
  sole: number;
  /** Ids of pieces that can't be worn together with this one. */
  mutexId: readonly string[];
  /** Guild points for donating the piece to the guild's storage, and (next line) for taking it out. */
  guildPrice1: number;
  guildPrice2: number;
  /** Contribution for donating the piece to an embassy. */
  donate: number;
  /** 1: the piece can be refined. */
  jingZao: number;
  /** 1: the piece can be ranked up, as often as the next column says. */
  upgrade: number;
  maxUpgradeJieji: number;
  /** 1: the piece can be tempered, as often as the next column says. */
  refine: number;
  maxRefineJieji: number;
  /** Key of the column with the attributes that the piece gains by a rank. */
  equipMainType: string;
  /** 1: the piece can break through to higher levels. */
  tzupgrade: number;
  /** 1: the piece can be transformed into abyss gear. */
  isTransformSy: number;
  /** Ranges of levels (from, to). The next column has the price for each: item id and count. */
  syEquipmentLv: readonly (readonly number[])[];
  syTransformCost: readonly (readonly string[])[];
}

/** Bonus for wearing a number of pieces of a gear set. */
export interface SuitRow {
  id: string;
  type: string;
  num: number;
  name: string;
  desc: string;
  equipIds: readonly string[];
}

/** Item that something costs: id and count. */
type ItemPrice = readonly string[];

/** Stage of gear, for a range of levels. */
export interface StageRow {
  id: string;
  stage: number;
  itemLevel: readonly number[];
  /** Refine stones for a roll, multiplied by the quality. */
  jingZaoCost: number;
  /** Luck points with which a roll gives a red attribute. */
  jingZaoLucky: number;
  /** Price of resetting the refined attributes of Epic, Legendary and Mythic gear. */
  chongzhi_zi: ItemPrice;
  chongzhi_cheng: ItemPrice;
  chongzhi_hong: ItemPrice;
}

export const goodsTable = table<GoodsRow>(DataFileName.Item);
export const gearTable = table<GearRow>(DataFileName.Equip);
export const stageTable = table<StageRow>(DataFileName.EquipsStageData);
