import { DataFileName } from '../../core/tables/data-file-name';
import type { ItemRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

/** What both tables of items say. */
interface ThingRow extends ItemRow {
  mainType: number;
  subType: number;
  /** The container that it belongs in. */
  packageType: number;
  needLv: number;
}

/** Everything but gear. */
export interface GoodsRow extends ThingRow {
  /** What kind of thing it is, in words. */
  mainTypeName: string;
  desc: string;
  /** 0: it can't be used; only one at a time. */
  canUse: number;
  canBatch: number;
  /** Things with the same word rest together; empty: it rests alone. And for how many milliseconds; empty: never. */
  useCD: string;
  useCDPars: number | null;
  /** What it feeds, such as a collection card. */
  xitongId: string;
  /** What it grants: texts such as "I0020005,3". */
  basicMP1Par: readonly string[];
  /** What a box may hold, of which the player chooses one: ids and numbers. */
  choice: readonly (readonly string[])[];
  /** What else a box may hold, of which chance decides, written likewise. */
  holds?: readonly (readonly string[])[];
  /** What using it costs besides. */
  useCost: readonly (readonly string[])[];
  /** Where to get it: a text, then the words of a command. */
  ways: readonly (readonly string[])[];
  /** The same for the second camp, where they are others. */
  waysbuluo?: readonly (readonly string[])[];
  /** 1: whoever lacks it is told the ways. */
  ableGuild: number;
}

/** An attribute of a row, and its value, for as many places as there are. */
type Attributes<Name extends string> = {
  readonly [Column in `${Name}_${number}` | `${Name}_${number}Pars`]?: string | number | null;
};

export interface GearRow extends ThingRow, Attributes<'mainAttr'>, Attributes<'specific'>, Attributes<'appAttr'> {
  /** Its picture in a hand. */
  modelId: string;
  /** The worn set that it is for: `bodyEquip1` or `bodyEquip2`. */
  pType: number;
  /** The places of the set where it fits. */
  place: readonly number[];
  /** 1: it fills both hands. */
  otherPlace: number;
  /** Who may wear it; empty or 0: everybody. */
  vocation: readonly number[];
  needVocation: string;
  /** Of the variant from the realms. */
  dmjNeedLv: number;
  itemLv: number;
  zhanli: number;
  /** 1: each piece has attributes of its own. */
  random: number;
  /** Milliseconds between two blows. */
  delay: number | null;
  /** What kind it is, in words, and more closely. */
  equipType1: string;
  equipType2: string;
  effectDesc: string;
  suitID: string;
  /** An index into the texts of `binding`. */
  binding: number;
  /** 1: only one can be worn. */
  sole: number;
  /** Pieces that can't be worn beside it. */
  mutexId: readonly string[];
  /** What the guild's storage gives and takes, and what an embassy counts. */
  guildPrice1: number;
  guildPrice2: number;
  donate: number;
  /** 1: it can be refined. */
  jingZao: number;
  /** 1: a smith can raise its rank, and temper it, so far. */
  upgrade: number;
  maxUpgradeJieji: number;
  refine: number;
  maxRefineJieji: number;
  /** Whose increments it gets with a rank. */
  equipMainType: string;
  /** 1: its level can be broken through. */
  tzupgrade: number;
  /** 1: it can become gear from the abyss. By bands of its level: from and to, and an item and how many. */
  isTransformSy: number;
  syEquipmentLv: readonly (readonly number[])[];
  syTransformCost: readonly (readonly string[])[];
}

/** What a set gives when so many of its pieces are worn. */
export interface SuitRow {
  id: string;
  type: string;
  num: number;
  name: string;
  desc: string;
  equipIds: readonly string[];
}

/** An item and how many. */
type Price = readonly string[];

/** A stage of gear, for levels from and to. */
export interface StageRow {
  id: string;
  stage: number;
  itemLevel: readonly number[];
  /** Refine stones for a roll, by steps of quality. */
  jingZaoCost: number;
  /** So many lucky points bring a red line. */
  jingZaoLucky: number;
  /** What a reset costs for Epic, Legendary and Mythic gear. */
  chongzhi_zi: Price;
  chongzhi_cheng: Price;
  chongzhi_hong: Price;
}

export const goodsTable = table<GoodsRow>(DataFileName.Item);
export const gearTable = table<GearRow>(DataFileName.Equip);
export const stageTable = table<StageRow>(DataFileName.EquipsStageData);
