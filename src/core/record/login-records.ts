/** An attribute as the server sends it. */
export interface AttPair {
  key: number | string;
  value: number | string;
}

/** Data of the character at the login. */
export interface LoginRecord {
  id: string;
  name: string;
  lv: number;
  race: number;
  vocation: number;
  sex: number;
  gm: number;
  mapId: string;
  mapX: number;
  mapY: number;
  roleCreateTime: string;
  serverId: string;
  group: string;
  attrs: readonly AttPair[];
  currencies: readonly AttPair[];
}

interface IntPair {
  it1: number;
  it2: number;
}

interface StatusEntry {
  uuid: string;
  status: number;
}

export interface CollectionCard extends StatusEntry {
  lv: number;
  star: number;
}

export interface CardReward extends StatusEntry {
  num: number;
}

export interface SkillRune {
  id: string;
  /** 0: the character knows the rune; 1: it is active; 2: it has the highest rank. */
  status: number;
  /** 1: the rune changes the skill. */
  qiYong: number;
  lv: number;
  /** Rank of the rune. */
  jie: number;
}

export interface Bonfire {
  gouHuoExp: number;
  gouhuoLv: number;
  gouhuoSkill: { skillId: string; skillLv: number; loot: number }[];
}

export interface Embassy {
  id: string;
  lv: number;
  domate: number;
}

export interface BossState {
  bossId: string;
  firstKill: number;
}

export interface MapBossInfo {
  mapId: string;
  bossInfo: readonly BossState[];
}

export interface QuickSkill {
  index: number;
  skillId: string;
}

export interface QuickItem {
  value: string;
}

/** Settings for what the character does while he is AFK. */
export interface AfkSettings {
  autoBuyDrug: number;
  autoTransfer: number;
  monsterId: string[];
}

export interface DecomposeSettings {
  /** Settings for each quality: on or off, the quality, and the highest level of gear that is dissolved. */
  qualityInfo: (IntPair & { it3: number })[];
  isHigtScore: number;
  isBind: number;
  isUnlockedHuanhuaEquip: number;
}

/** State of the features at the login. */
export interface LoginExtension {
  bagNum?: number;
  storeNum?: number;
  day?: number;
  chuanJiaBao?: readonly { strValue: string; intValue: number }[];
  zbStrengLvs?: readonly { weidu: number; lvs: IntPair[] }[];
  zbStrengSuits?: readonly IntPair[];
  cards?: readonly CollectionCard[];
  cardsj?: readonly CardReward[];
  sjList?: readonly CardReward[];
  skillFuWenList?: readonly { skillId: string; list: SkillRune[] }[];
  boxjf?: (CardReward & { index: number })[];
  boxs?: { key: string; value: number }[];
  shengWangLv?: IntPair[];
  shouChongStatus?: { str: string; ints: number[] }[];
  yuGaoIsOpen?: number;
  gouHuoInfo?: Bonfire;
  zidongjinshiId?: string;
  fbFreeEnterCount?: readonly { key: string; value: number }[];
  domate?: readonly Embassy[];
  guangGaoDianJinNum?: number;
  freeBindGoldDianJinNum?: number;
  smDjCount?: number;
  decomposeSet?: DecomposeSettings;
  xunLianYingInfo?: IntPair;
  zunxiangInfo?: { list: readonly { intValue: number; intValue2: number }[] };
  isHaveBigHongBao?: number;
  tuoguanStatus?: number;
  guaJiSet?: AfkSettings;
  skillQuick?: readonly QuickSkill[];
  itemQuick?: readonly QuickItem[];
  mapBossInfo?: readonly MapBossInfo[];
  daoshiInfo?: unknown;
  daoShiTasks?: readonly { id: string; status: number; list: readonly IntPair[] }[];
  junXianId?: string;
  /** Tasks of the event for players who return, and the progress of their server. */
  hgHuoDongTask?: readonly { id: string; status: number; list: readonly IntPair[] }[];
  hgSerProgress?: number;
}
