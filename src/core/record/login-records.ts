/** An attribute as the server writes it: the number may be a text, the value always is one. */
export interface AttPair {
  key: number | string;
  value: number | string;
}

/** What the login says about the character. */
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

interface Entry {
  uuid: string;
  status: number;
}

export interface Card extends Entry {
  lv: number;
  star: number;
}

export interface CardReward extends Entry {
  num: number;
}

export interface SkillRune {
  id: string;
  /** 0: known; 1: active; 2: at its highest rank. */
  status: number;
  /** 1: it changes the skill. */
  qiYong: number;
  lv: number;
  /** Its rank. */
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

/** What the player lets the character do while nobody plays it. */
export interface HostingSettings {
  autoBuyDrug: number;
  autoTransfer: number;
  monsterId: string[];
}

export interface DecomposeSettings {
  /** By quality: on or off, the quality, the level of gear up to which it counts. */
  qualityInfo: (IntPair & { it3: number })[];
  isHigtScore: number;
  isBind: number;
  isUnlockedHuanhuaEquip: number;
}

/** What the login tells of the features. */
export interface LoginExtension {
  bagNum?: number;
  storeNum?: number;
  day?: number;
  chuanJiaBao?: readonly { strValue: string; intValue: number }[];
  zbStrengLvs?: readonly { weidu: number; lvs: IntPair[] }[];
  zbStrengSuits?: readonly IntPair[];
  cards?: readonly Card[];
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
  guaJiSet?: HostingSettings;
  skillQuick?: readonly QuickSkill[];
  itemQuick?: readonly QuickItem[];
  mapBossInfo?: readonly MapBossInfo[];
  daoshiInfo?: unknown;
  daoShiTasks?: readonly { id: string; status: number; list: readonly IntPair[] }[];
  junXianId?: string;
  /** What somebody who has come back can do again, and how far his server is. */
  hgHuoDongTask?: readonly { id: string; status: number; list: readonly IntPair[] }[];
  hgSerProgress?: number;
}
