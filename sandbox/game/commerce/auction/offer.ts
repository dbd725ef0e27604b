import { nameWithoutPrefix } from '../../../../src/core/record/identity.ts';
import { HOUR } from '../../../../src/core/time/time-display.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { Role } from '../../characters/role.ts';
import type { Item } from '../../items/item.ts';
import type { SimulatedPlayer } from '../../social/simulated-players.ts';

/** A player's character or a simulated player. */
export type Seller = Role | SimulatedPlayer;

export interface Offer {
  readonly id: string;
  readonly item: Item;
  /** Currency of the price. */
  readonly type: number;
  readonly seller: Seller;
  price: number;
  /** Times at which the piece can be bought first, and at which the offer ends. */
  opens: number;
  ends: number;
  /** Time at which a simulated player buys the piece, if no real player is faster. */
  sells: number;
  /** Time at which the seller lowers the price. */
  falls: number;
}

/** Hours for which a piece is only shown, before players can buy it; and hours on sale after that. */
export const previewHours = (quality: number): number => (quality >= GearQuality.EPIC ? 1 : 0);
export const SALE_HOURS = 48;
/** Longest duration of an offer, in milliseconds. */
export const MAX_OFFER_MS = (1 + SALE_HOURS) * HOUR;

export function timesFrom(posted: number, quality: number): Pick<Offer, 'opens' | 'ends'> {
  const opens = posted + previewHours(quality) * HOUR;
  return { opens, ends: opens + SALE_HOURS * HOUR };
}

export const isOfPlayer = (offer: Offer): offer is Offer & { seller: Role } => offer.seller instanceof Role;

const secondsUntil = (time: number, now: number): number => Math.max(0, Math.ceil((time - now) / 1000));

export function describeOffer({ id, item, price, type, seller, opens, ends }: Offer, now: number) {
  const name = seller instanceof Role ? nameWithoutPrefix(seller.record.name) : seller.name;
  return {
    id,
    item,
    price,
    type,
    seller: name,
    GSdate: secondsUntil(opens, now),
    date: secondsUntil(ends, now),
  };
}
