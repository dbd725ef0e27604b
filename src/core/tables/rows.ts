/** Columns that many features read. A feature that reads more extends the row. */

export interface ConstantRow {
  key: string;
  value: string;
}

/** The text behind a help button. */
export interface RuleRow {
  key: string;
  name: string;
  value: string;
}

export interface MapRow {
  id: string;
  name: string;
  /** Its file and its pictures. */
  resId: string;
  /** Its music; empty: none. */
  bgsound: string;
  /** For characters of this level. */
  lv: number;
}

export interface NpcRow {
  id: string;
  name: string;
  mapId: string;
  /** The cell where he stands. */
  initX: number;
  initY: number;
}

/** A people that characters can belong to, with its models by vocation. */
export interface PeopleRow {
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
  /** `SkinType` */
  type: number;
  avatarIcon: string;
}

/** The looks that a skin gains with its stars. */
export interface SkinStarRow {
  key: string;
  /** The skin. */
  id: string;
  lv: number;
  /** `SkinType` */
  type: number;
  avatarSpine: string;
}

export interface ItemRow {
  tempId: string;
  name: string;
  /** Takes the place of the name when there is one. */
  name1: string;
  /** What the second camp calls it. */
  namebuluo: string;
  iconId: string;
  iconbuluo: string;
  quality: number;
}

export interface MonsterRow {
  id: string;
  name: string;
  /** What it may leave behind: items and their numbers. */
  rewards: readonly (readonly string[])[];
}

/** A function of the game that has to be unlocked. */
export interface SystemOpenRow {
  id: string;
  /** The first is the level. */
  openPars: readonly number[];
  openPars1: readonly number[];
  desc: string;
  desc1: string;
}

/** Parts of random names: any first part goes before a second one that fits. */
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

/** A step of a reputation. */
export interface ReputationRow {
  id: number;
  type: number;
  lv: number;
  name: string;
  lv_name: string;
  /** To reach the next step; 0 at the last one. */
  need: number;
}

/** The rows above by the names of their tables. */
export interface Rows {
  ConstantData: ConstantRow;
  RuleData: RuleRow;
  MapConfig: MapRow;
  NpcData: NpcRow;
  CreatePlayerData: PeopleRow;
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
