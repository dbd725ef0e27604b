import { randomUUID } from 'node:crypto';
import { HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { fullLevelOf } from '../../../../src/items/model/piece.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { type Item, pieceOf } from '../../items/goods.ts';
import { pick } from '../../items/luck.ts';
import { people } from '../../social/people.ts';
import { wonderAtBargain } from '../../social/talk/news.ts';
import { giveBack, sellToSomebody } from './deals.ts';
import { waitFor } from './demand.ts';
import { Lines } from './lines.ts';
import { isOfPlayer, LONGEST, type Offer, type Seller, timesFrom } from './offer.ts';
import { partOf, toGold } from './prices.ts';
import { BARGAIN, lower, offerFrom } from './sellers.ts';

const NEVER = Number.POSITIVE_INFINITY;
const SECOND = 1000;

/** So many offers the people here put up in an hour. With the time for which theirs lie there that makes some 5,000. */
const PER_HOUR = 330;
/** One of them has so many at a time. */
const SHELF = 25;
/** Others know of so many sales. */
const KEPT = 20;

/** All that is on offer. Its time passes when somebody looks. */
export class Market {
  readonly lines = new Lines();
  private readonly offers = new Map<string, Offer>();
  private readonly shelves = oneForEach((_seller: Seller) => new Set<Offer>());
  /** What pieces of an item and level have brought last, in gold. */
  private readonly sales = new Map<string, readonly number[]>();
  private readonly people = people();
  private time = 0;

  get size(): number {
    return this.offers.size;
  }

  all = (): Offer[] => [...this.offers.values()];

  find = (id: string): Offer | undefined => this.offers.get(id);

  /** The oldest first. */
  offersOf = (seller: Seller): Offer[] => [...this.shelves(seller)];

  add(offer: Offer): void {
    this.offers.set(offer.id, offer);
    this.shelves(offer.seller).add(offer);
    this.lines.add(offer);
  }

  remove(offer: Offer): void {
    this.offers.delete(offer.id);
    this.shelves(offer.seller).delete(offer);
    this.lines.remove(offer);
  }

  /** What a player puts up: how long it lies there follows from its price. */
  post(seller: Role, item: Item, price: number, type: number, now: number): void {
    const times = timesFrom(now, pieceOf(item)!.row.quality);
    const sells = times.opens + waitFor(partOf(item, price, type), Math.random());
    this.add({ id: randomUUID(), item, type, seller, price, ...times, sells, falls: NEVER });
  }

  /** Somebody has bought it. */
  sell(offer: Offer): void {
    this.remove(offer);
    const key = keyOf(offer.item);
    this.sales.set(key, [...(this.sales.get(key) ?? []), toGold(offer.price, offer.type)].slice(-KEPT));
  }

  /** The middle of what others have paid for such a piece, in gold. */
  usualPrice(item: Item): number | undefined {
    const paid = [...(this.sales.get(keyOf(item)) ?? [])].sort((a, b) => a - b);
    return paid[paid.length >> 1];
  }

  /** All that has happened since somebody looked last; at first, what the days before have left. */
  live(now: number): void {
    const since = Math.max(this.time, now - LONGEST);
    if (now - since < SECOND) return;
    this.time = now;
    const due = this.all().filter((offer) => dueOf(offer) <= now);
    for (const offer of due.sort((a, b) => dueOf(a) - dueOf(b))) this.settle(offer, now);
    const count = Math.floor((PER_HOUR * (now - since)) / HOUR + Math.random());
    for (let i = 0; i < count; i++) this.receive(since + Math.random() * (now - since), now, SHELF);
  }

  /** Somebody has put up something then, if he has a place for it. */
  private receive(posted: number, now: number, places: number): void {
    const seller = pick(this.people);
    const offer = this.shelves(seller).size < places && offerFrom(seller, posted, now);
    if (offer) this.add(offer);
  }

  private settle(offer: Offer, now: number): void {
    const { item, type, sells, ends } = offer;
    if (offer.falls <= now) {
      this.lines.remove(offer);
      while (offer.falls <= Math.min(now, sells, ends)) lower(offer);
      this.lines.add(offer);
    }
    if (sells <= Math.min(now, ends)) {
      this.sell(offer);
      if (isOfPlayer(offer)) sellToSomebody(offer, now);
      else if (now - sells < MINUTE && partOf(item, offer.price, type) <= BARGAIN) wonderAtBargain();
    } else if (ends <= now) {
      this.remove(offer);
      if (isOfPlayer(offer)) giveBack(offer);
    }
  }

  /** Until there are so many, people have more places than they need. */
  fill(count: number, now: number): void {
    while (this.size < count) this.receive(now - Math.random() * LONGEST, now, NEVER);
  }

  /** Nothing is only shown any more. */
  openAll(now: number): void {
    for (const offer of this.all()) {
      const early = Math.max(0, offer.opens - now);
      for (const time of ['opens', 'ends', 'sells', 'falls'] as const) offer[time] -= early;
    }
  }

  /** One of the people here buys it at once. */
  sellNow(offer: Offer, now: number): void {
    offer.sells = now;
    this.settle(offer, now);
  }
}

const keyOf = (item: Item): string => `${item.tempId} ${fullLevelOf(pieceOf(item)!)}`;

const dueOf = ({ sells, ends, falls }: Offer): number => Math.min(sells, ends, falls);

export const market = new Market();
