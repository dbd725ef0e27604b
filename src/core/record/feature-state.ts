import { ItemIndex } from '../constants/codes';
import { EventCenter } from '../events/event-center';
import { EventType } from '../events/event-type';
import type {
  BossState,
  Card,
  CardReward,
  DecomposeSettings,
  Embassy,
  HostingSettings,
  LoginExtension,
  MapBossInfo,
  QuickItem,
  QuickSkill,
} from './login-records';
import { PlayState } from './play-state';

type Field<K extends keyof LoginExtension> = NonNullable<LoginExtension[K]>;

/** Where the features stand. The login brings it; later the features keep it up to date. */
export class FeatureState extends PlayState {
  bagNum = 0;
  storeNum = 0;
  firstRoleCreateDay = 0;
  /** Heirlooms. */
  chuanJiaBaoData: Record<string, number> = {};
  /** Strengthening of the places of a worn set, by set. */
  zbStrengLvMap = new Map<number, Field<'zbStrengLvs'>[number]['lvs']>();
  zbStrengSuitsMap = new Map<number, number>();
  /** Collection cards, rewards for collecting, and milestones of the war souls. */
  Cards = new Map<string, Card>();
  Cardsj = new Map<string, CardReward>();
  zhCardsj = new Map<string, CardReward>();
  /** Runes by skill. */
  skillFuWenInfo = new Map<string, Field<'skillFuWenList'>[number]['list']>();
  /** Chests of the treasure vault. */
  boxjf: Field<'boxjf'> = [];
  boxs: Field<'boxs'> = [];
  shengWangLv: Field<'shengWangLv'> = [];
  /** Gifts for the first recharge, with the state of each day. */
  shouChongStatus?: Field<'shouChongStatus'>;
  bonfireData?: Field<'gouHuoInfo'>;
  /** The food to eat by itself. */
  zidongjinshiId = '';
  /** Free entries left, by dungeon. */
  fbFreeEnterMap = new Map<string, number>();
  daShiGuanData: Record<string, Embassy> = {};
  /** Alchemy: by advert, free, and all. */
  djAdCoun = 0;
  djFreeCount = 0;
  djCount = 0;
  decomposeSetData?: DecomposeSettings;
  xunlianGrade = 0;
  xunlianClass = 0;
  /** Privileges: teleports without a question, hero dungeons, the mystery hall. */
  isFreeChuanSong = false;
  isDuLangTeQuan = false;
  isMysteryDiantang = false;
  isHaveRedPacket = false;
  legendMountStatus = new Map<string, unknown>();
  /** 1 while the character is hosted. */
  tuoGuanStatus = 0;
  tuoGuanSet?: HostingSettings;
  tuoGuanBossIds: string[] = [];
  skillQuickMap = new Map<number, QuickSkill>();
  itemBarMap = new Map<string, QuickItem>();
  /** By map and boss. */
  bossInfoData = new Map<string, Map<string, BossState>>();
  daoshiType: unknown = null;
  private _isShowGongnengPre = false;

  /** The character plays by himself: nobody else may steer him. */
  get isHosted(): boolean {
    return this.tuoGuanStatus === 1;
  }

  /** Whether the preview of coming functions is offered. */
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
    this.Cards = mapBy(record.cards, 'uuid');
    this.Cardsj = mapBy(record.cardsj, 'uuid');
    this.zhCardsj = mapBy(record.sjList, 'uuid');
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

  /** Of the dungeons that aren't named, nothing changes. */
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
    this.skillQuickMap = mapBy(list, 'index');
  }

  initItemBar(list: readonly QuickItem[] = []): void {
    for (const item of list) this.itemBarMap.set(item.value, item);
  }

  initBossInfo(list: readonly MapBossInfo[] = []): void {
    this.bossInfoData.clear();
    for (const entry of list) this.updateBossInfo(entry);
  }

  updateBossInfo(entry?: MapBossInfo): void {
    if (entry) this.bossInfoData.set(entry.mapId, mapBy(entry.bossInfo, 'bossId'));
  }

  getEquipStrengthLv(slot: number, set: number = ItemIndex.bodyEquip1): number | undefined {
    return this.strengthOf(slot, set)?.it2;
  }

  setEquipStrengthLv(level: number, slot: number, set: number = ItemIndex.bodyEquip1): void {
    const strength = this.strengthOf(slot, set);
    if (strength) strength.it2 = level;
  }

  private strengthOf(slot: number, set: number) {
    return this.zbStrengLvMap.get(set)?.find(({ it1 }) => it1 === slot);
  }
}

const mapBy = <T, K extends keyof T>(list: Iterable<T> | undefined, key: K): Map<T[K], T> =>
  new Map(Array.from(list ?? [], (entry) => [entry[key], entry]));
