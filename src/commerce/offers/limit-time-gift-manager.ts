import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { onBought, purchaseIdsOf, showBoughtPacks } from '../purchase/on-bought';
import { newbieGiftTable, OfferType, timedBundleTable, timedPackTable } from './tables';

export type TimedOffer = Body<'TimeGiftInfo'>['list'][number];

/** States of the gift for new players: on sale for a limited time, bought but not claimed, or over. */
export const NewbieGift = { timed: 0, bought: 1, over: 2 } as const;

const { instance: events } = EventCenter;

/** Manages packs that are on sale only for a short time, and the gift for new players. */
export class LimitTimeGiftManager extends Singleton {
  /** Whether the main screen hasn't shown any offer since the login. */
  isFirstLogin = true;
  /** State of the gift for new players: a `NewbieGift`, and the end of its sale in server milliseconds. */
  votLimitGiftInfo?: Body<'IntStrMsg'>;
  /** Id of the newest offer that the player hasn't looked at yet. */
  newOfferId?: string;
  private offers: readonly TimedOffer[] = [];

  override _init(): void {
    const packs = timedPackTable.all().map(({ id }) => id);
    const bundles = timedBundleTable.all().flatMap(({ gifts, all }) => [...gifts, all]);
    showBoughtPacks(this, [...packs, ...bundles]);
    // A purchase doesn't deliver the gift for new players: it can be claimed then, so its new state is requested.
    onBought(this, purchaseIdsOf(newbieGiftTable.all().map(({ id }) => id)), () => this.requestNewbieGift());
  }

  /** Offers that can still be bought, the one that ends first at the top. */
  get openOffers(): readonly TimedOffer[] {
    const now = SvrTimeUtils.svrCurTime;
    return this.offers
      .filter(({ type, endTime }) => type !== OfferType.heirloom && endTime > now)
      .filter((offer) => !this.isSoldOut(offer))
      .toSorted((one, other) => one.endTime - other.endTime);
  }

  /** Announces the current offers again when the main screen requests them. */
  onUpdateBtnStatus(): void {
    this.announceOffers(false);
  }

  /** Handles the list of all limited-time offers. */
  handleOffers({ list }: Body<'TimeGiftInfo'>): void {
    this.offers = list;
    this.announceOffers(false);
  }

  /** Handles offers that have just begun. */
  handleNewOffers({ list }: Body<'TimeGiftInfo'>): void {
    this.offers = [...this.offers.filter(({ id }) => !list.some((offer) => offer.id === id)), ...list];
    const news = list.findLast(({ type }) => type !== OfferType.heirloom);
    if (news) this.newOfferId = news.id;
    this.announceOffers(!!news);
  }

  handleNewbieGift(gift: Body<'IntStrMsg'>): void {
    this.votLimitGiftInfo = gift;
    events.emit(EventType.LimitTimeGift_UP);
  }

  requestNewbieGift(): void {
    NetClient.sendMsg(MsgId.C2S_604);
  }

  private isSoldOut({ id, type, bought }: TimedOffer): boolean {
    const gifts = type === OfferType.bundle ? (timedBundleTable.get(id)?.gifts ?? []) : [id];
    return gifts.every((gift) => bought.includes(gift));
  }

  /** Announces the offers to the main screen, whose button counts down to the first end. */
  private announceOffers(isOpenGift: boolean): void {
    const end = this.openOffers[0]?.endTime;
    events.emit(EventType.LimitTimeGift_OPEN, {
      show: end !== undefined,
      time: end && end - SvrTimeUtils.svrCurTime,
      isFirstLogin: this.isFirstLogin,
      isOpenGift,
    });
  }
}
