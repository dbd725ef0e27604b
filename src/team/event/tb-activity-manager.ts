import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { ConfigManager } from '../../core/tables/config-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { fubenTable } from '../../dungeon/tables';
import type { Component } from '../../engine/component';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { queryServer } from '../../net/query-server';
import { PopManager } from '../../ui/popups/pop-manager';
import { zoneTable } from '../../world/maps/map-tables';
import { groupRaids, sortRaids } from '../raids/raid-groups';
import { PackKind, type PackRow, packTables, Track } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Sent when data of the event has changed: locked raids, packs, sign-in days, contributions, ranking. */
    TB_OPEN_INFO_UPDATE: [];
    TBLI_BAO_UPDATE: [];
    TB_QIANDAO_UPDATE: [];
    JUANXIAN_UPDATE: [];
    TB_RANK_INFO_UPDATE: [];
  }
}

type RaidGroupStatus = Body<'TbCopyMapStatus'>['list'][number];
type Certificate = Body<'JuanXianPanel'>;
type Ranking = Body<'TuanBenRankResp'>;

/** State of raids that the event keeps locked for some time. */
export interface TBOpenInfo {
  openState: boolean;
  /** `CONTRIBUTION`: the raids unlock when all players have contributed enough. */
  type: number;
  /** Time at which the raids unlock by themselves, in milliseconds of the server's clock. */
  openEndTime: number;
}

/** `type` of raids that unlock by contributions. */
export const UNLOCKS_BY_CONTRIBUTION = 4;

/** Percentage of contributions at which those raids unlock. */
const FULL_PERCENT = 100;
/** Seconds between two requests for the progress. */
const PROGRESS_REFRESH_SECONDS = 10;

/** Pack, and how often the player has bought it. */
export interface EventPack {
  row: PackRow;
  isFree: boolean;
  buyCount: number;
}

/** Keeps the state of the raid event: locked raids, sign-in days, contributions, packs and ranking. */
export class TBActivityManager extends Singleton {
  activityEndTime = 0;
  /** Whether the server has said that the event is over. */
  isOver = false;
  /** Start of the next event; 0: unknown. */
  nextTime = 0;
  private places: readonly RaidGroupStatus[] = [];
  private signIn?: Body<'QDInfo'>;
  private readonly certificates = new Map<number, Certificate>();
  private readonly packs = new Map<number, readonly EventPack[]>();
  private ranking?: Ranking;

  override _init(): void {
    this.on.addEvent(EventType.RECHARGE_SUCCESS, ({ intValue: packId, strValue: rechargeId }, _isFirst, isAgain) => {
      if (!packTables[PackKind.MONEY].get(`${packId}`)) return;
      if (!isAgain) PopManager.showRewardPanel(ConfigManager.getGiftRewardByRechargeId(rechargeId));
      this.requestPacks(PackKind.MONEY);
    });
    this.on.handleMessage(MsgId.S2C_1207, () => this.requestContributionPercent());
  }

  get isOn(): boolean {
    return this.activityEndTime > SvrTimeUtils.svrCurTime;
  }

  /** Time of the next change that happens by itself, such as raids that unlock. */
  get nextChangeTime(): number {
    const moments = [...this.places.map(({ openTime }) => openTime), this.activityEndTime, this.nextTime];
    return Math.min(...moments.filter((moment) => moment > SvrTimeUtils.svrCurTime));
  }

  requestStatus(): void {
    NetClient.sendMsg(MsgId.C2S_1216);
  }

  handleStatus({ endTime, nextTime, list }: Body<'TbCopyMapStatus'>): void {
    this.activityEndTime = endTime;
    this.nextTime = nextTime;
    this.isOver = !this.isOn;
    this.places = list;
    EventCenter.instance.emit(EventType.TB_OPEN_INFO_UPDATE);
    // After the event everything is requested once more: the empty answers clear what is still shown.
    if (this.isOn || this.getSignInfoList().length) this.requestAll();
  }

  /** Requests what red dots and open dialogs need. */
  private requestAll(): void {
    NetClient.sendMsg(MsgId.C2S_1201);
    for (const it of Object.values(Track)) NetClient.sendMsg(MsgId.C2S_1206, { it });
    for (const it of Object.values(PackKind)) this.requestPacks(it);
    NetClient.sendMsg(MsgId.C2S_1215);
  }

  /** Returns the state of a group of raids. `undefined`: the event doesn't lock them. */
  getTBOpenInfoById(mainType: number, isTuanBenSy = 0): TBOpenInfo | undefined {
    const place = this.places.find((one) => one.mainType === mainType && one.isSy === isTuanBenSy);
    return this.isOn && place
      ? { openState: place.isOpen === 1, type: place.type, openEndTime: place.openTime }
      : undefined;
  }

  /**
   * `type` of the raids that are open now, or 0. If several are open, the last ones count. Hidden raids and the abyss
   * are left out.
   */
  get openRaidType(): number {
    const [cards, raids] = groupRaids(fubenTable.all(), false);
    const isShown = (number: number) => zoneTable.get(sortRaids(raids.get(number) ?? [])[0]?.id ?? '')?.ignore !== 1;
    const open = cards.flatMap(({ mainType = 0 }) =>
      this.places.filter((one) => one.mainType === mainType && !one.isSy && one.isOpen === 1 && isShown(mainType)),
    );
    return open.at(-1)?.type ?? 0;
  }

  private get contributionRaids(): RaidGroupStatus | undefined {
    return this.places.find(({ type }) => type === UNLOCKS_BY_CONTRIBUTION);
  }

  get isGateOpen(): boolean {
    return this.contributionRaids?.isOpen === 1;
  }

  /** `mainType` of the raids that unlock by contributions, once they are open. */
  get contributionRaidGroup(): number | undefined {
    return this.isGateOpen ? this.contributionRaids?.mainType : undefined;
  }

  get gateOpenTime(): number {
    return this.contributionRaids?.openTime ?? 0;
  }

  handleSignIn(signIn: Body<'QDInfo'>): void {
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

  handleCertificate(certificate: Certificate): void {
    this.certificates.set(certificate.type, certificate);
    EventCenter.instance.emit(EventType.JUANXIAN_UPDATE);
  }

  certificateOf(track: Track): Certificate | undefined {
    return this.certificates.get(track);
  }

  /** Requests the packs of one kind. The answer doesn't say which kind it has. */
  requestPacks(kind: (typeof PackKind)[keyof typeof PackKind]): void {
    NetClient.sendMsgCallBack(MsgId.C2S_1211, { it: kind }, (packs, code) => {
      if (code === 0 && packs) this.handlePacks(packs);
    });
  }

  handlePacks({ gift }: Body<'TuanBenGiftResp'>): void {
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

  handleRanking(ranking: Ranking): void {
    const hasRung = this.contributionPercent < FULL_PERCENT && ranking.count >= FULL_PERCENT;
    this.ranking = ranking;
    if (hasRung && !this.isGateOpen) this.requestStatus();
    EventCenter.instance.emit(EventType.TB_RANK_INFO_UPDATE);
  }

  requestContributionPercent(): void {
    queryServer(this, MsgId.C2S_1209);
  }

  /** Requests the progress regularly as long as a view exists, so that the player sees the bell rise. */
  watchContributionPercent(view: Component): void {
    view.schedule(() => this.requestContributionPercent(), PROGRESS_REFRESH_SECONDS);
  }

  /** Updates only the progress. The ranks stay as they were. */
  handleContributionPercent({ count }: Pick<Ranking, 'count'>): void {
    this.handleRanking({ ...(this.ranking ?? { myRank: 0, myNum: 0, status: 0, list: [] }), count });
  }

  getRankInfo(): Ranking | undefined {
    return this.ranking;
  }

  /** Contributions of all players, in percent of what is needed. */
  get contributionPercent(): number {
    return this.ranking?.count ?? 0;
  }
}
