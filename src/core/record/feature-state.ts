import { ItemIndex } from '../constants/codes';
import { EventCenter } from '../events/event-center';
import { EventType } from '../events/event-type';
import type {
  AfkSettings,
  BossState,
  CardReward,
  CollectionCard,
  DecomposeSettings,
  Embassy,
  LoginExtension,
  MapBossInfo,
  QuickItem,
  QuickSkill,
} from './login-records';
import { PlayState } from './play-state';

type LoginField<K extends keyof LoginExtension> = NonNullable<LoginExtension[K]>;

/** State of all features for the player's character. The login brings it, and the features keep it up to date. */
export class FeatureState extends PlayState {
  bagNum = 0;
  storeNum = 0;
  firstRoleCreateDay = 0;
  /** Levels of the heirlooms, by id. */
  chuanJiaBaoData: Record<string, number> = {};
  /** Enhancement levels of the slots, by worn set. */
  zbStrengLvMap = new Map<number, LoginField<'zbStrengLvs'>[number]['lvs']>();
  /** Claimed tiers of the reward for enhancing all slots, by worn set. */
  zbStrengSuitsMap = new Map<number, number>();
  /** Collection cards, rewards for collecting cards, and milestones of the war souls, by id. */
  Cards = new Map<string, CollectionCard>();
  Cardsj = new Map<string, CardReward>();
  zhCardsj = new Map<string, CardReward>();
  /** Runes of each skill, by the id of the skill. */
  skillFuWenInfo = new Map<string, LoginField<'skillFuWenList'>[number]['list']>();
  /** Treasure vault: scores for opened chests, and the number of chests of each kind. */
  boxjf: LoginField<'boxjf'> = [];
  boxs: LoginField<'boxs'> = [];
  /** Reputation levels: `it1` is the reputation, `it2` its level. */
  shengWangLv: LoginField<'shengWangLv'> = [];
  /** Rewards for the first top-up, with the state of each day. */
  shouChongStatus?: LoginField<'shouChongStatus'>;
  bonfireData?: LoginField<'gouHuoInfo'>;
  /** Id of the food that the character eats automatically. Empty: none. */
  zidongjinshiId = '';
  /** Number of free entries that are left, by dungeon. */
  fbFreeEnterMap = new Map<string, number>();
  daShiGuanData: Record<string, Embassy> = {};
  /** Uses of alchemy that are left today: for a video ad, free ones, and all. */
  djAdCoun = 0;
  djFreeCount = 0;
  djCount = 0;
  decomposeSetData?: DecomposeSettings;
  xunlianGrade = 0;
  xunlianClass = 0;
  /** Privileges: free teleports, dungeons with AI partners only, and more attempts at raids. */
  isFreeChuanSong = false;
  isDuLangTeQuan = false;
  isMysteryDiantang = false;
  isHaveRedPacket = false;
  legendMountStatus = new Map<string, unknown>();
  /** 1 while the character is AFK. */
  tuoGuanStatus = 0;
  tuoGuanSet?: AfkSettings;
  tuoGuanBossIds: string[] = [];
  skillQuickMap = new Map<number, QuickSkill>();
  itemBarMap = new Map<string, QuickItem>();
  /** State of each boss, by map and boss id. */
  bossInfoData = new Map<string, Map<string, BossState>>();
  daoshiType: unknown = null;
  private _isShowGongnengPre = false;

  /** Whether the character is AFK and fights by himself. Nothing else may control him then. */
  get isAfk(): boolean {
    return this.tuoGuanStatus === 1;
  }

  /** Whether the preview of features that the player will unlock is shown. */
  get isShowGongnengPre(): boolean {
    return this._isShowGongnengPre;
  }

  set isShowGongnengPre(isShown: boolean) {
    this._isShowGongnengPre = isShown;
    EventCenter.instance.emit(EventType.GONGNENGPRE_CLOSE);
  }

  initOther(record: LoginExtension): void {
    this.bagNum = record.bagNum || this.bagNum;
    this.storeNum = record.storeNum || this.storeNum;
    this.firstRoleCreateDay = record.day || this.firstRoleCreateDay;
    if (record.chuanJiaBao) {
      this.chuanJiaBaoData = Object.fromEntries(record.chuanJiaBao.map((one) => [one.strValue, one.intValue]));
    }
    this.zbStrengLvMap = new Map(record.zbStrengLvs?.map(({ weidu, lvs }) => [weidu, lvs]));
    this.zbStrengSuitsMap = new Map(record.zbStrengSuits?.map(({ it1, it2 }) => [it1, it2]));
    this.Cards = indexBy(record.cards, 'uuid');
    this.Cardsj = indexBy(record.cardsj, 'uuid');
    this.zhCardsj = indexBy(record.sjList, 'uuid');
    this.skillFuWenInfo = new Map(record.skillFuWenList?.map(({ skillId, list }) => [skillId, list]));
    this.boxjf = record.boxjf ?? this.boxjf;
    this.boxs = record.boxs ?? this.boxs;
    this.shengWangLv = record.shengWangLv ?? this.shengWangLv;
    this.shouChongStatus = record.shouChongStatus ?? this.shouChongStatus;
    if (record.yuGaoIsOpen) this.isShowGongnengPre = true;
    this.bonfireData = record.gouHuoInfo ?? this.bonfireData;
    this.zidongjinshiId = record.zidongjinshiId ?? '';
    this.initFubenFreeData(record.fbFreeEnterCount);
    this.initDaShiGuan(record.domate);
    this.djAdCoun = record.guangGaoDianJinNum ?? 0;
    this.djFreeCount = record.freeBindGoldDianJinNum ?? 0;
    this.djCount = record.smDjCount ?? 0;
    this.decomposeSetData = record.decomposeSet;
    this.xunlianGrade = record.xunLianYingInfo?.it1 ?? this.xunlianGrade;
    this.xunlianClass = record.xunLianYingInfo?.it2 ?? this.xunlianClass;
    this.initPrivileges(record.zunxiangInfo);
    this.isHaveRedPacket = Boolean(record.isHaveBigHongBao);
    this.legendMountStatus.clear();
    this.tuoGuanStatus = record.tuoguanStatus ?? 0;
    this.tuoGuanSet = record.guaJiSet;
    this.tuoGuanBossIds = record.guaJiSet?.monsterId ?? [];
    this.initSkillQuick(record.skillQuick);
    this.initItemBar(record.itemQuick);
    this.initBossInfo(record.mapBossInfo);
    this.daoshiType = record.daoshiInfo ?? this.daoshiType;
  }

  initPrivileges(info: LoginExtension['zunxiangInfo']): void {
    if (!info) return;
    const has = (kind: number, ...states: number[]) =>
      info.list.some(({ intValue, intValue2 }) => intValue === kind && states.includes(intValue2));
    this.isFreeChuanSong = has(3, 0);
    this.isDuLangTeQuan = has(2, 0, 1);
    this.isMysteryDiantang = has(4, 0, 1);
  }

  /** Updates the free entries of the dungeons in the list. The others keep theirs. */
  initFubenFreeData(list: LoginExtension['fbFreeEnterCount'] = []): void {
    for (const { key, value } of list) {
      if (value > 0) this.fbFreeEnterMap.set(key, value);
      else this.fbFreeEnterMap.delete(key);
    }
  }

  initDaShiGuan(list: readonly Embassy[] = []): void {
    for (const embassy of list) this.daShiGuanData[embassy.id] = embassy;
  }

  initSkillQuick(list?: Iterable<QuickSkill>): void {
    this.skillQuickMap = indexBy(list, 'index');
  }

  initItemBar(list: readonly QuickItem[] = []): void {
    for (const item of list) this.itemBarMap.set(item.value, item);
  }

  initBossInfo(list: readonly MapBossInfo[] = []): void {
    this.bossInfoData.clear();
    for (const entry of list) this.updateBossInfo(entry);
  }

  updateBossInfo(entry?: MapBossInfo): void {
    if (entry) this.bossInfoData.set(entry.mapId, indexBy(entry.bossInfo, 'bossId'));
  }

  getEquipStrengthLv(slot: number, set: number = ItemIndex.bodyEquip1): number | undefined {
    return this.slotEnhancement(slot, set)?.it2;
  }

  setEquipStrengthLv(level: number, slot: number, set: number = ItemIndex.bodyEquip1): void {
    const strength = this.slotEnhancement(slot, set);
    if (strength) strength.it2 = level;
  }

  private slotEnhancement(slot: number, set: number) {
    return this.zbStrengLvMap.get(set)?.find(({ it1 }) => it1 === slot);
  }
}

const indexBy = <T, K extends keyof T>(list: Iterable<T> | undefined, key: K): Map<T[K], T> =>
  new Map(Array.from(list ?? [], (entry) => [entry[key], entry]));
