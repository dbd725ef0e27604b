/** Columns of the tables that many features read. A feature that needs more columns extends the interface. */

export interface ConstantRow {
  key: string;
  value: string;
}

/** Text that a help button shows. */
export interface RuleRow {
  key: string;
  name: string;
  value: string;
}

export interface MapRow {
  id: string;
  name: string;
  /** Name of the map's file and pictures. */
  resId: string;
  /** Name of the map's music. Empty: none. */
  bgsound: string;
  /** Recommended level of the characters. */
  lv: number;
}

export interface NpcRow {
  id: string;
  name: string;
  mapId: string;
  /** Map cell of the NPC. */
  initX: number;
  initY: number;
}

/** A race of characters, with the model for each class. */
export interface RaceRow {
  race: string;
  zhanshiRes: string;
  fashiRes: string;
  mushiRes: string;
  daozeiRes: string;
  lierenRes: string;
  shengqiRes: string;
}

export interface SkinRow {
  id: string;
  /** One of `SkinType`. */
  type: number;
  avatarIcon: string;
}

/** Model of an outfit at a number of stars. */
export interface SkinStarRow {
  key: string;
  /** Id of the outfit. */
  id: string;
  lv: number;
  /** One of `SkinType`. */
  type: number;
  avatarSpine: string;
}

export interface ItemRow {
  tempId: string;
  name: string;
  /** Replaces `name` if it isn't empty. */
  name1: string;
  /** Name of the item for the second faction. */
  namebuluo: string;
  iconId: string;
  iconbuluo: string;
  quality: number;
}

export interface MonsterRow {
  id: string;
  name: string;
  /** Items that the monster may drop, and their numbers. */
  rewards: readonly (readonly string[])[];
}

/** A feature of the game that has to be unlocked. */
export interface SystemOpenRow {
  id: string;
  /** Conditions for unlocking the feature. The first one is the level. */
  openPars: readonly number[];
  openPars1: readonly number[];
  desc: string;
  desc1: string;
}

/** Parts of random character names: every first part fits before a second part for the same sex. */
export interface FirstNameRow {
  firstName: string;
  man: string;
  woman: string;
}

export interface SecondNameRow {
  common: string;
  man: string;
  woman: string;
}

/** A level of a reputation. */
export interface ReputationRow {
  id: number;
  type: number;
  lv: number;
  name: string;
  lv_name: string;
  /** Points for the next level. 0 at the last one. */
  need: number;
}

/** Types of the rows by the names of their tables. */
export interface RowByTable {
  ConstantData: ConstantRow;
  RuleData: RuleRow;
  MapConfig: MapRow;
  NpcData: NpcRow;
  CreatePlayerData: RaceRow;
  PiFuData: SkinRow;
  PiFuAdvenData: SkinStarRow;
  ItemData: ItemRow;
  EquipsData: ItemRow;
  MonsterData: MonsterRow;
  SystemOpenData: SystemOpenRow;
  UserName1Data: FirstNameRow;
  UserName2Data: SecondNameRow;
  ShengWangData: ReputationRow;
  ShengWangDataBuLuo: ReputationRow;
}
