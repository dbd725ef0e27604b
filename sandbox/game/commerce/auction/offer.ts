import { nameWithoutPrefix } from '../../../../src/core/record/identity.ts';
import { HOUR } from '../../../../src/core/time/time-display.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { Role } from '../../characters/role.ts';
import type { Item } from '../../items/goods.ts';
import type { Person } from '../../social/people.ts';

/** A player's character, or one of the people here. */
export type Seller = Role | Person;

export interface Offer {
  readonly id: string;
  readonly item: Item;
  /** Its currency. */
  readonly type: number;
  readonly seller: Seller;
  price: number;
  /** From when on it can be bought, and when it comes down. */
  opens: number;
  ends: number;
  /** When one of the people here buys it, if nobody is faster. */
  sells: number;
  /** When its seller wants less for it. */
  falls: number;
}

/** Hours for which everybody can see a piece before somebody gets it, and for which it is on sale after that. */
export const publicityOf = (quality: number): number => (quality >= GearQuality.EPIC ? 1 : 0);
export const ON_SALE = 48;
/** Milliseconds after which nothing is left of what was there. */
export const LONGEST = (1 + ON_SALE) * HOUR;

export function timesFrom(posted: number, quality: number): Pick<Offer, 'opens' | 'ends'> {
  const opens = posted + publicityOf(quality) * HOUR;
  return { opens, ends: opens + ON_SALE * HOUR };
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
