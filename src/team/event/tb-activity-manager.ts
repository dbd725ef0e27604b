import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { ConfigManager } from '../../core/tables/config-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { fubenTable } from '../../dungeon/tables';
import type { Component } from '../../engine/component';
import type { Body } from '../../net/bodies';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { PopManager } from '../../ui/popups/pop-manager';
import { zoneTable } from '../../world/maps/map-tables';
import { groupRaids, inOrder } from '../raids/raid-groups';
import { PackKind, type PackRow, packTables, Track } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** What an event keeps shut has changed; then packs, days, what was given, and the ranking. */
    TB_OPEN_INFO_UPDATE: [];
    TBLI_BAO_UPDATE: [];
    TB_QIANDAO_UPDATE: [];
    JUANXIAN_UPDATE: [];
    TB_RANK_INFO_UPDATE: [];
  }
}

type OpenInfo = Body<'TbCopyMapStatus'>['list'][number];
type Certificate = Body<'JuanXianPanel'>;
type Ranking = Body<'TuanBenRankResp'>;

/** A place that an event keeps shut, or has opened. */
export interface TBOpenInfo {
  openState: boolean;
  /** `CONTRIBUTION`: what all give together opens it. */
  type: number;
  /** When it opens by itself, in milliseconds of the server's clock. */
  openEndTime: number;
}

/** `type` of a place that what all have given will open. */
export const CONTRIBUTION = 4;

/** At so many percent that place opens. */
const ENOUGH = 100;
/** Seconds until somebody looks again how far all are. */
const GLANCE = 10;

/** A pack as somebody can have it now. */
export interface EventPack {
  row: PackRow;
  isFree: boolean;
  buyCount: number;
}

/** The event round the raids: what it keeps shut, and all that can be claimed there. */
export class TBActivityManager extends Singleton {
  activityEndTime = 0;
  /** The server has told that it is over. */
  isOver = false;
  /** When it comes back; 0: nobody knows. */
  nextTime = 0;
  private places: readonly OpenInfo[] = [];
  private signIn?: Body<'QDInfo'>;
  private readonly certificates = new Map<number, Certificate>();
  private readonly packs = new Map<number, readonly EventPack[]>();
  private ranking?: Ranking;

  override _init(): void {
    this.on.addEvent(EventType.RECHARGE_SUCCESS, ({ intValue: packId, strValue: rechargeId }, _isFirst, isAgain) => {
      if (!packTables[PackKind.MONEY].get(`${packId}`)) return;
      if (!isAgain) PopManager.showRewardPanel(ConfigManager.getGiftRewardByRechargeId(rechargeId));
      this.askPacks(PackKind.MONEY);
    });
    this.on.hear(MsgId.S2C_1207, () => this.askPercent());
  }

  get isOn(): boolean {
    return this.activityEndTime > SvrTimeUtils.svrCurTime;
  }

  /** When what it keeps shut changes by itself. */
  get nextTurn(): number {
    const moments = [...this.places.map(({ openTime }) => openTime), this.activityEndTime, this.nextTime];
    return Math.min(...moments.filter((moment) => moment > SvrTimeUtils.svrCurTime));
  }

  ask(): void {
    NetClient.sendMsg(MsgId.C2S_1216);
  }

  hearStatus({ endTime, nextTime, list }: Body<'TbCopyMapStatus'>): void {
    this.activityEndTime = endTime;
    this.nextTime = nextTime;
    this.isOver = !this.isOn;
    this.places = list;
    EventCenter.instance.emit(EventType.TB_OPEN_INFO_UPDATE);
    // Once it has ended the answers are empty: nothing waits there any more.
    if (this.isOn || this.getSignInfoList().length) this.askAll();
  }

  /** For the red dots, and whoever looks at it. */
  private askAll(): void {
    NetClient.sendMsg(MsgId.C2S_1201);
    for (const it of Object.values(Track)) NetClient.sendMsg(MsgId.C2S_1206, { it });
    for (const it of Object.values(PackKind)) this.askPacks(it);
    NetClient.sendMsg(MsgId.C2S_1215);
  }

  // What it keeps shut

  /** Of the raids in a place; nothing: no event has to do with them. */
  getTBOpenInfoById(mainType: number, isTuanBenSy = 0): TBOpenInfo | undefined {
    const place = this.places.find((one) => one.mainType === mainType && one.isSy === isTuanBenSy);
    return this.isOn && place
      ? { openState: place.isOpen === 1, type: place.type, openEndTime: place.openTime }
      : undefined;
  }

  /** Which raids are open now: of those that are told as open the last; 0: none. Neither hidden ones nor the abyss count. */
  get openRaid(): number {
    const [cards, raids] = groupRaids(fubenTable.all(), false);
    const isShown = (number: number) => zoneTable.get(inOrder(raids.get(number) ?? [])[0]?.id ?? '')?.ignore !== 1;
    const open = cards.flatMap(({ mainType = 0 }) =>
      this.places.filter((one) => one.mainType === mainType && !one.isSy && one.isOpen === 1 && isShown(mainType)),
    );
    return open.at(-1)?.type ?? 0;
  }

  /** The place that all open together, and when it opens by itself. */
  private get gate(): OpenInfo | undefined {
    return this.places.find(({ type }) => type === CONTRIBUTION);
  }

  get isGateOpen(): boolean {
    return this.gate?.isOpen === 1;
  }

  /** The number of that place once it is open. */
  get opened(): number | undefined {
    return this.isGateOpen ? this.gate?.mainType : undefined;
  }

  get gateTime(): number {
    return this.gate?.openTime ?? 0;
  }

  // Days

  hearSignIn(signIn: Body<'QDInfo'>): void {
    this.signIn = signIn;
    EventCenter.instance.emit(EventType.TB_QIANDAO_UPDATE);
  }

  getSignInfoList(): Body<'QDInfo'>['awards'] {
    return this.signIn?.awards ?? [];
  }

  getSignRewardInfoList(): Body<'QDInfo'>['leiJiAwards'] {
    return this.signIn?.leiJiAwards ?? [];
  }

  get loginDays(): number {
    return this.signIn?.loginDays ?? 0;
  }

  // What is given

  hearCertificate(certificate: Certificate): void {
    this.certificates.set(certificate.type, certificate);
    EventCenter.instance.emit(EventType.JUANXIAN_UPDATE);
  }

  certificateOf(track: Track): Certificate | undefined {
    return this.certificates.get(track);
  }

  // Packs

  /** The answer doesn't say of which kind they are. */
  askPacks(kind: (typeof PackKind)[keyof typeof PackKind]): void {
    NetClient.sendMsgCallBack(MsgId.C2S_1211, { it: kind }, (packs, code) => {
      if (code === 0 && packs) this.hearPacks(packs);
    });
  }

  hearPacks({ gift }: Body<'TuanBenGiftResp'>): void {
    for (const kind of Object.values(PackKind)) {
      const known = gift.flatMap(({ it1, it2, it3 }): EventPack[] => {
        const row = packTables[kind].get(`${it1}`);
        return row ? [{ row, isFree: !row.price && it2 === 1, buyCount: it3 }] : [];
      });
      if (known.length) this.packs.set(kind, known);
    }
    EventCenter.instance.emit(EventType.TBLI_BAO_UPDATE);
  }

  getLibaoInfoList(type: number): readonly EventPack[] {
    return this.packs.get(type) ?? [];
  }

  // Ranking

  hearRanking(ranking: Ranking): void {
    const hasRung = this.percent < ENOUGH && ranking.count >= ENOUGH;
    this.ranking = ranking;
    if (hasRung && !this.isGateOpen) this.ask();
    EventCenter.instance.emit(EventType.TB_RANK_INFO_UPDATE);
  }

  askPercent(): void {
    look(this, MsgId.C2S_1209);
  }

  /** Whoever looks at the bell sees it rise. */
  watchPercent(view: Component): void {
    view.schedule(() => this.askPercent(), GLANCE);
  }

  /** Only how far all are: the places stay as they were. */
  hearPercent({ count }: Pick<Ranking, 'count'>): void {
    this.hearRanking({ ...(this.ranking ?? { myRank: 0, myNum: 0, status: 0, list: [] }), count });
  }

  getRankInfo(): Ranking | undefined {
    return this.ranking;
  }

  /** What all have given, in percent. */
  get percent(): number {
    return this.ranking?.count ?? 0;
  }
}
