import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { UpdateTriggers } from '../../core/record/update-triggers';
import { Singleton } from '../../core/start/singleton';
import { getAllItemCountById } from '../../items/model/owned-items';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { canTakeUpgradeStep } from '../steps';
import { averageLevel, LOCKED_SOUL_STATE, soulStepKey, tierAt } from './soul-rules';
import {
  badgeTable,
  type MilestoneRow,
  milestoneTable,
  type SoulStepRow,
  soulLevelTable,
  soulStarTable,
  soulTable,
} from './soul-tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    ZHANLU_UPLV_UPSTAR_RESP: [];
    WUHUN_UPLV_UPSTAR_RESP: [];
    /** The player has claimed a reward. */
    ZHANHUN_SHOUJI_CHANGE: [milestones: Body<'ZhanHunSjList'>];
    ZHANHUN_SHOUJI_UPDATE: [];
  }
}

export type Soul = Body<'WarSoul'>;
type Badge = Body<'WuHunInfo'>;
type SoulsState = Pick<Body<'ZhanLuDataPush'>, 'souls' | 'badge' | 'sjList'>;

const itemCount = (id: string): number => getAllItemCountById(id, false);
const canPayStepTo = (row: Readonly<SoulStepRow> | undefined): boolean =>
  canTakeUpgradeStep(row, GlobalData.playerData.level, itemCount);

/** Events after which it has to be checked again whether a soul or the badge can be raised. */
export const soulTriggers = {
  on: [EventType.ZHANLU_UPLV_UPSTAR_RESP, EventType.WUHUN_UPLV_UPSTAR_RESP, EventType.ITEM_CHANGE],
  attributes: [NET_ATT.net_lv],
  money: true,
} satisfies UpdateTriggers;

/** Order of the rewards by status: those that can be claimed come first, claimed ones last. */
const MILESTONE_STATUS_ORDER = [1, 0, 2];

/** Stores the war souls and the badge of the player's account. */
export class ZhanLuManager extends Singleton {
  private souls: readonly Soul[] = [];
  private badge: Badge = { wuHunLv: 0, state: LOCKED_SOUL_STATE };

  override _init(): void {
    this.on.addEvent(EventType.ZHANHUN_SHOUJI_CHANGE, ({ list }) => this.setMilestones(list));
    // After a reconnect the milestones are new.
    this.on.addEvent(MsgId.S2C_4, () => EventCenter.instance.emit(EventType.ZHANHUN_SHOUJI_UPDATE));
  }

  /** All war souls in the order of their table. Until the server has sent them, all are locked. */
  getZhanHunData(): Soul[] {
    return soulTable
      .all()
      .map(
        ({ id }) =>
          this.souls.find((soul) => soul.id === id) ?? { id, lv: 0, zhanHunStar: 0, state: LOCKED_SOUL_STATE },
      );
  }

  /** Level and state of the badge. */
  getZhanWuHunData(): Badge {
    return this.badge;
  }

  /** Always empty: the skills of the souls can't be unlocked. */
  getZhanHunSkillData(): readonly never[] {
    return [];
  }

  soul(id: string): Soul | undefined {
    return this.getZhanHunData().find((soul) => soul.id === id);
  }

  /** Whether the player can raise the level of a soul. */
  getCanupLv(id: string): boolean {
    const soul = this.soul(id);
    return !!soul && soul.state !== LOCKED_SOUL_STATE && canPayStepTo(soulLevelTable.get(soulStepKey(id, soul.lv + 1)));
  }

  getCanStar(id: string): boolean {
    const soul = this.soul(id);
    return (
      !!soul &&
      soul.state !== LOCKED_SOUL_STATE &&
      canPayStepTo(soulStarTable.get(soulStepKey(id, soul.zhanHunStar + 1)))
    );
  }

  canRaiseBadge(): boolean {
    const { wuHunLv, state } = this.badge;
    const row = badgeTable.get(wuHunLv + 1);
    return (
      state !== LOCKED_SOUL_STATE &&
      !!row &&
      row.average <= this.averageSoulLevel &&
      canTakeUpgradeStep(row, GlobalData.playerData.level, itemCount)
    );
  }

  get averageSoulLevel(): number {
    return averageLevel(this.getZhanHunData());
  }

  getIntervalValue(level: number): number {
    return tierAt(level);
  }

  /** Tier of the badge at a level. */
  getIntervalValueWh(level: number): number {
    return tierAt(level);
  }

  getDataByType(type: number): Readonly<MilestoneRow>[] {
    const place = ({ id }: Readonly<MilestoneRow>) =>
      MILESTONE_STATUS_ORDER[GlobalData.playerData.zhCardsj.get(id)?.status ?? 0]!;
    const rows = milestoneTable.all().filter((row) => row.type === type);
    return rows.sort((a, b) => place(a) - place(b) || a.count - b.count);
  }

  /** Stores the data from the server, and emits events only for what has changed. */
  setState({ souls, badge = this.badge, sjList }: SoulsState): void {
    const [hadSouls, had] = [JSON.stringify(this.souls), this.badge];
    this.souls = souls;
    this.badge = badge;
    this.setMilestones(sjList);
    if (JSON.stringify(souls) !== hadSouls) EventCenter.instance.emit(EventType.ZHANLU_UPLV_UPSTAR_RESP);
    if (badge.wuHunLv !== had.wuHunLv || badge.state !== had.state)
      EventCenter.instance.emit(EventType.WUHUN_UPLV_UPSTAR_RESP);
  }

  private setMilestones(list: SoulsState['sjList']): void {
    const known = GlobalData.playerData.zhCardsj;
    const news = list.filter(({ uuid, num, status }) => {
      const before = known.get(uuid);
      return num !== before?.num || status !== before.status;
    });
    for (const one of news) known.set(one.uuid, one);
    if (news.length) EventCenter.instance.emit(EventType.ZHANHUN_SHOUJI_UPDATE);
  }
}
