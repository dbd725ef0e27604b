import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { boxStateOf, type GiftState } from '../../ui/rewards/gift-state';

export const TOP_UP_DAYS_SYSTEM = 'so_leichong';

/** Manages the player's progress in the rewards for top-ups on several days. */
export class LeiChongManager extends Singleton {
  private info: Body<'LeichongInfoMsg'> = { endTime: 0, money: 0, days: [], chests: [] };

  get isOn(): boolean {
    return this.info.endTime > SvrTimeUtils.svrCurTime;
  }

  get endTime(): number {
    return this.info.endTime;
  }

  /** Amount that the player has topped up today. */
  get paidToday(): number {
    return this.info.money;
  }

  get canClaimAny(): boolean {
    return this.isOn && [...this.info.days, ...this.info.chests].some(({ it2 }) => boxStateOf(it2) === 'claimable');
  }

  stateOfDay(id: string | number): GiftState {
    return boxStateOf(this.info.days.find(({ it1 }) => it1 === Number(id))?.it2);
  }

  stateOfChest(type: number): GiftState {
    return boxStateOf(this.info.chests.find(({ it1 }) => it1 === type)?.it2);
  }

  handleInfo(info: Body<'LeichongInfoMsg'>): void {
    this.info = info;
    EventCenter.instance.emit(EventType.LEICHONGINFO_UP);
  }

  requestInfo(): void {
    if (services.isOpenById(TOP_UP_DAYS_SYSTEM)) NetClient.sendMsg(MsgId.C2S_1091);
  }
}
