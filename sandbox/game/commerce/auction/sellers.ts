import { randomUUID } from 'node:crypto';
import { DIAMONDS, GOLD } from '../../../../src/commerce/auction/money.ts';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { HOUR } from '../../../../src/core/time/time-display.ts';
import { ADVENTURE, GearQuality, gearId, gearLevelAt, type Make } from '../../../tables/gear.ts';
import { type Kind, kinds } from '../../../tables/gear-kinds.ts';
import { type Item, makeItem, makePieceAt } from '../../items/goods.ts';
import { below, pick } from '../../items/luck.ts';
import type { Person } from '../../social/people.ts';
import { waitFor } from './demand.ts';
import { type Offer, timesFrom } from './offer.ts';
import { boundsOf, rounded, toPrice, within } from './prices.ts';
import { worthOf } from './worth.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const { RARE, EPIC, LEGEND } = GearQuality;

/** How much of what the people here sell is Rare, and how much Epic. */
const PARTS = { rare: 0.5, epic: 0.42 };
/** One in so many sells what he has outgrown. */
const LATE = 4;
/** What many look for: arms, what covers most of somebody, and what everybody can wear. Most of it is that. */
const isWanted = ({ weight, vocation }: Kind): boolean => weight >= 1.2 || !vocation.length;
const wanted = kinds.filter(isWanted);
const others = kinds.filter((kind) => !isWanted(kind));
const WANTED = 0.97;
/** Gear from bosses has levels of its own; mostly that of its name is traded. */
const PLAIN = 0.97;

/** What they want for a piece, as a part of its worth. One in so many is in a hurry. */
const WISHES = { least: 0.8, most: 1.4 };
const HURRY = 40;
export const BARGAIN = 0.5;
/** Later they want less. */
const FALL = { every: 6 * HOUR, to: 0.9 };
/** Their offers lie there so many times longer than those of players: else nobody could look round. */
const PATIENCE = 100;
/** How many ask for diamonds, by quality. For less gold than that nobody does. */
const FOR_DIAMONDS: Readonly<Record<number, number>> = { [RARE]: 0.2, [EPIC]: 0.4, [LEGEND]: 0.9 };
const SMALL_CHANGE = 3000;

/** What somebody of that level has found and doesn't need. Only bosses have Legend gear. */
function findAt(level: number): Make {
  const lv = gearLevelAt(below(LATE) ? level : Math.max(1, level - 10));
  const luck = Math.random();
  const quality = luck < PARTS.rare ? RARE : luck < PARTS.rare + PARTS.epic ? EPIC : LEGEND;
  const set = quality === LEGEND || lv < ADVENTURE ? bodyEquip1 : bodyEquip2;
  return { set, lv, quality, kind: pick(Math.random() < WANTED ? wanted : others) };
}

const pieceFrom = (make: Make): Item =>
  make.set === bodyEquip1 && Math.random() < PLAIN ? makePieceAt(make.lv, gearId(make)) : makeItem(gearId(make));

/** How long something lies there that gets cheaper: what is left of the wait passes faster each time. */
function waitWhileFalling(wish: number): number {
  const luck = Math.random();
  let passed = 0;
  let left = 1;
  for (let price = wish; ; price *= FALL.to) {
    const wait = PATIENCE * waitFor(Math.max(BARGAIN, price), luck);
    if (left * wait <= FALL.every) return passed + left * wait;
    left -= FALL.every / wait;
    passed += FALL.every;
  }
}

/** Its seller wants less from now on. */
export function lower(offer: Offer): void {
  const { min } = boundsOf(offer.item, offer.type);
  offer.price = Math.max(min, rounded(offer.price * FALL.to));
  offer.falls += FALL.every;
}

const anyWish = (): number => (below(HURRY) ? WISHES.least + Math.random() * (WISHES.most - WISHES.least) : BARGAIN);

/** What somebody has put up then, as it is now; nothing when it is gone already. */
export function offerFrom(
  seller: Person,
  posted: number,
  now: number,
  { make = findAt(seller.lv), wish = anyWish(), type }: { make?: Make; wish?: number; type?: number } = {},
): Offer | undefined {
  const { opens, ends } = timesFrom(posted, make.quality);
  const sells = opens + waitWhileFalling(wish);
  if (Math.min(sells, ends) <= now) return undefined;
  const item = pieceFrom(make);
  const worth = worthOf(item);
  const isDear = worth > SMALL_CHANGE && Math.random() < FOR_DIAMONDS[make.quality]!;
  const currency = type ?? (isDear ? DIAMONDS : GOLD);
  const price = within(boundsOf(item, currency), rounded(toPrice(worth * wish, currency)));
  const offer = {
    id: randomUUID(),
    item,
    type: currency,
    seller,
    price,
    opens,
    ends,
    sells,
    falls: opens + FALL.every,
  };
  while (offer.falls <= now) lower(offer);
  return offer;
}
