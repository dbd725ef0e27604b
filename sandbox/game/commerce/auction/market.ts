import { randomUUID } from 'node:crypto';
import { HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { fullLevelOf } from '../../../../src/items/model/piece.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { type Item, pieceOf } from '../../items/item.ts';
import { pickRandom } from '../../items/random.ts';
import { simulatedPlayers } from '../../social/simulated-players.ts';
import { chatAboutBargain } from '../../social/talk/news.ts';
import { returnUnsold, sellToSimulatedPlayer } from './deals.ts';
import { timeUntilSold } from './demand.ts';
import { isOfPlayer, MAX_OFFER_MS, type Offer, type Seller, timesFrom } from './offer.ts';
import { OfferIndex } from './offer-index.ts';
import { priceShare, toGold } from './prices.ts';
import { BARGAIN_PRICE, lowerPrice, offerFrom } from './sellers.ts';

const NEVER = Number.POSITIVE_INFINITY;
const MIN_STEP_MS = 1000;

/** New offers by simulated players in an hour. At any time about 5,000 offers are on sale. */
const OFFERS_PER_HOUR = 330;
/** Most offers of one simulated player at the same time. */
const MAX_OFFERS_PER_SELLER = 25;
/** Number of sales from which the usual price of a piece is calculated. */
const REMEMBERED_SALES = 20;

/** All offers in the auction. Time only passes when `live` is called. */
export class Market {
  readonly lines = new OfferIndex();
  private readonly offers = new Map<string, Offer>();
  private readonly offersBySeller = oneForEach((_seller: Seller) => new Set<Offer>());
  /** Last prices in gold, by item and level. */
  private readonly lastPrices = new Map<string, readonly number[]>();
  private readonly people = simulatedPlayers();
  private time = 0;

  get size(): number {
    return this.offers.size;
  }

  all = (): Offer[] => [...this.offers.values()];

  find = (id: string): Offer | undefined => this.offers.get(id);

  /** Offers of a seller, the oldest first. */
  offersOf = (seller: Seller): Offer[] => [...this.offersBySeller(seller)];

  add(offer: Offer): void {
    this.offers.set(offer.id, offer);
    this.offersBySeller(offer.seller).add(offer);
    this.lines.add(offer);
  }

  remove(offer: Offer): void {
    this.offers.delete(offer.id);
    this.offersBySeller(offer.seller).delete(offer);
    this.lines.remove(offer);
  }

  /** Adds a player's offer. The price decides when a simulated player buys the piece. */
  post(seller: Role, item: Item, price: number, type: number, now: number): void {
    const times = timesFrom(now, pieceOf(item)!.row.quality);
    const sells = times.opens + timeUntilSold(priceShare(item, price, type), Math.random());
    this.add({ id: randomUUID(), item, type, seller, price, ...times, sells, falls: NEVER });
  }

  /** Removes an offer that was bought, and remembers the price. */
  sell(offer: Offer): void {
    this.remove(offer);
    const key = keyOf(offer.item);
    this.lastPrices.set(
      key,
      [...(this.lastPrices.get(key) ?? []), toGold(offer.price, offer.type)].slice(-REMEMBERED_SALES),
    );
  }

  /** Median of the last prices for such a piece, in gold. */
  usualPrice(item: Item): number | undefined {
    const paid = [...(this.lastPrices.get(keyOf(item)) ?? [])].sort((a, b) => a - b);
    return paid[paid.length >> 1];
  }

  /** Handles everything that has happened since the last call. The first call creates the offers of the last days. */
  live(now: number): void {
    const since = Math.max(this.time, now - MAX_OFFER_MS);
    if (now - since < MIN_STEP_MS) return;
    this.time = now;
    const due = this.all().filter((offer) => dueOf(offer) <= now);
    for (const offer of due.sort((a, b) => dueOf(a) - dueOf(b))) this.updateOffer(offer, now);
    const count = Math.floor((OFFERS_PER_HOUR * (now - since)) / HOUR + Math.random());
    for (let i = 0; i < count; i++)
      this.addSimulatedOffer(since + Math.random() * (now - since), now, MAX_OFFERS_PER_SELLER);
  }

  /**
   * Adds an offer that a simulated player has made at the time `posted`, unless the seller already has `places` offers.
   */
  private addSimulatedOffer(posted: number, now: number, places: number): void {
    const seller = pickRandom(this.people);
    const offer = this.offersBySeller(seller).size < places && offerFrom(seller, posted, now);
    if (offer) this.add(offer);
  }

  private updateOffer(offer: Offer, now: number): void {
    const { item, type, sells, ends } = offer;
    if (offer.falls <= now) {
      this.lines.remove(offer);
      while (offer.falls <= Math.min(now, sells, ends)) lowerPrice(offer);
      this.lines.add(offer);
    }
    if (sells <= Math.min(now, ends)) {
      this.sell(offer);
      if (isOfPlayer(offer)) sellToSimulatedPlayer(offer, now);
      else if (now - sells < MINUTE && priceShare(item, offer.price, type) <= BARGAIN_PRICE) chatAboutBargain();
    } else if (ends <= now) {
      this.remove(offer);
      if (isOfPlayer(offer)) returnUnsold(offer);
    }
  }

  /** Adds offers until there are `count`, without the usual limit for each seller. */
  addOffersUntil(count: number, now: number): void {
    while (this.size < count) this.addSimulatedOffer(now - Math.random() * MAX_OFFER_MS, now, NEVER);
  }

  /** Puts all offers on sale that players can only look at so far. */
  openAll(now: number): void {
    for (const offer of this.all()) {
      const early = Math.max(0, offer.opens - now);
      for (const time of ['opens', 'ends', 'sells', 'falls'] as const) offer[time] -= early;
    }
  }

  /** Sells an offer to a simulated player at once. */
  sellNow(offer: Offer, now: number): void {
    offer.sells = now;
    this.updateOffer(offer, now);
  }
}

const keyOf = (item: Item): string => `${item.tempId} ${fullLevelOf(pieceOf(item)!)}`;

const dueOf = ({ sells, ends, falls }: Offer): number => Math.min(sells, ends, falls);

export const market = new Market();
