import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { onBought, rowsOf, thankForPacks } from '../purchase/on-bought';
import { newbieGiftTable, OfferType, timedBundleTable, timedPackTable } from './tables';

export type TimedOffer = Body<'TimeGiftInfo'>['list'][number];

/** Of the newbie gift. */
export const NewbieGift = { timed: 0, bought: 1, over: 2 } as const;

const { instance: events } = EventCenter;

/** What can be had for a short time only. */
export class LimitTimeGiftManager extends Singleton {
  /** The main screen hasn't heard of an offer yet. */
  isFirstLogin = true;
  votLimitGiftInfo?: Body<'IntStrMsg'>;
  /** What has come since he last looked, by its id. */
  news?: string;
  private offers: readonly TimedOffer[] = [];

  override _init(): void {
    const packs = timedPackTable.all().map(({ id }) => id);
    const bundles = timedBundleTable.all().flatMap(({ gifts, all }) => [...gifts, all]);
    thankForPacks(this, [...packs, ...bundles]);
    // What is in it waits to be claimed.
    onBought(this, rowsOf(newbieGiftTable.all().map(({ id }) => id)), () => this.askNewbieGift());
  }

  /** Those that still can be bought, the one that ends first before the others. */
  get open(): readonly TimedOffer[] {
    const now = SvrTimeUtils.svrCurTime;
    return this.offers
      .filter(({ type, endTime }) => type !== OfferType.heirloom && endTime > now)
      .filter((offer) => !this.isSoldOut(offer))
      .toSorted((one, other) => one.endTime - other.endTime);
  }

  onUpdateBtnStatus(): void {
    this.tell(false);
  }

  /** All that there are. */
  hearAll({ list }: Body<'TimeGiftInfo'>): void {
    this.offers = list;
    this.tell(false);
  }

  /** Some that have just opened. */
  hearNew({ list }: Body<'TimeGiftInfo'>): void {
    this.offers = [...this.offers.filter(({ id }) => !list.some((offer) => offer.id === id)), ...list];
    const news = list.findLast(({ type }) => type !== OfferType.heirloom);
    if (news) this.news = news.id;
    this.tell(!!news);
  }

  hearNewbieGift(gift: Body<'IntStrMsg'>): void {
    this.votLimitGiftInfo = gift;
    events.emit(EventType.LimitTimeGift_UP);
  }

  askNewbieGift(): void {
    NetClient.sendMsg(MsgId.C2S_604);
  }

  private isSoldOut({ id, type, bought }: TimedOffer): boolean {
    const gifts = type === OfferType.bundle ? (timedBundleTable.get(id)?.gifts ?? []) : [id];
    return gifts.every((gift) => bought.includes(gift));
  }

  /** The button counts down to the first of them that ends, and asks again then. */
  private tell(isOpenGift: boolean): void {
    const end = this.open[0]?.endTime;
    events.emit(EventType.LimitTimeGift_OPEN, {
      show: end !== undefined,
      time: end && end - SvrTimeUtils.svrCurTime,
      isFirstLogin: this.isFirstLogin,
      isOpenGift,
    });
  }
}
