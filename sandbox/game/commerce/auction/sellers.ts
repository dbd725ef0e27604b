import { randomUUID } from 'node:crypto';
import { DIAMOND_TYPE, GOLD_TYPE } from '../../../../src/commerce/auction/money.ts';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { HOUR } from '../../../../src/core/time/time-display.ts';
import { type GearMake, GearQuality, gearId, gearLevelAt, MIN_ADVENTURE_LEVEL } from '../../../tables/gear.ts';
import { type GearKind, gearKinds } from '../../../tables/gear-kinds.ts';
import { type Item, makeItem, makePieceAt } from '../../items/item.ts';
import { pickRandom, randomBelow } from '../../items/random.ts';
import type { SimulatedPlayer } from '../../social/simulated-players.ts';
import { timeUntilSold } from './demand.ts';
import { type Offer, timesFrom } from './offer.ts';
import { clampPrice, priceLimits, roundPrice, toPrice } from './prices.ts';
import { worthOf } from './worth.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const { RARE, EPIC, LEGEND } = GearQuality;

/** Shares of Rare and Epic gear among the offers of simulated players. All other offers are Legendary. */
const QUALITY_SHARES = { rare: 0.5, epic: 0.42 };
/** One in this many offers is gear from ten levels below the seller. */
const OUTGROWN_ONE_IN = 4;
/**
 * Whether many players look for this kind of gear: weapons, large pieces of armour, and gear that every class can wear.
 */
const isWanted = ({ weight, vocation }: GearKind): boolean => weight >= 1.2 || !vocation.length;
const wantedKinds = gearKinds.filter(isWanted);
const otherKinds = gearKinds.filter((kind) => !isWanted(kind));
/** Share of wanted gear (see `isWanted`) among the offers of simulated players. */
const WANTED_SHARE = 0.97;
/** Share of gear from bosses that has exactly the level in the gear's name. */
const PLAIN_LEVEL_SHARE = 0.97;

/**
 * First price of simulated sellers as a share of the piece's value, at least and at most. One seller in HURRY_ONE_IN
 * only asks for BARGAIN_PRICE.
 */
const FIRST_PRICE = { least: 0.8, most: 1.4 };
const HURRY_ONE_IN = 40;
export const BARGAIN_PRICE = 0.5;
/** Milliseconds after which simulated sellers lower a price, and the factor for the new price. */
const PRICE_CUT = { every: 6 * HOUR, to: 0.9 };
/**
 * Factor for the time until offers of simulated players are sold. Without this factor, most offers would be gone before
 * a player could see them.
 */
const SALE_DELAY_FACTOR = 100;
/**
 * Share of offers for diamonds, by quality. Gear that is worth less than MIN_GOLD_FOR_DIAMONDS is never sold for
 * diamonds.
 */
const DIAMOND_SHARES: Readonly<Record<number, number>> = { [RARE]: 0.2, [EPIC]: 0.4, [LEGEND]: 0.9 };
const MIN_GOLD_FOR_DIAMONDS = 3000;

/** Chooses the gear that a simulated player of this level sells. Only bosses drop Legendary gear. */
function chooseGear(level: number): GearMake {
  const lv = gearLevelAt(randomBelow(OUTGROWN_ONE_IN) ? level : Math.max(1, level - 10));
  const luck = Math.random();
  const quality = luck < QUALITY_SHARES.rare ? RARE : luck < QUALITY_SHARES.rare + QUALITY_SHARES.epic ? EPIC : LEGEND;
  const set = quality === LEGEND || lv < MIN_ADVENTURE_LEVEL ? bodyEquip1 : bodyEquip2;
  return { set, lv, quality, kind: pickRandom(Math.random() < WANTED_SHARE ? wantedKinds : otherKinds) };
}

const pieceFrom = (make: GearMake): Item =>
  make.set === bodyEquip1 && Math.random() < PLAIN_LEVEL_SHARE
    ? makePieceAt(make.lv, gearId(make))
    : makeItem(gearId(make));

/** Milliseconds until an offer with a falling price is sold: each lower price shortens the remaining time. */
function timeUntilSoldWithCuts(wish: number): number {
  const luck = Math.random();
  let passed = 0;
  let left = 1;
  for (let price = wish; ; price *= PRICE_CUT.to) {
    const wait = SALE_DELAY_FACTOR * timeUntilSold(Math.max(BARGAIN_PRICE, price), luck);
    if (left * wait <= PRICE_CUT.every) return passed + left * wait;
    left -= PRICE_CUT.every / wait;
    passed += PRICE_CUT.every;
  }
}

export function lowerPrice(offer: Offer): void {
  const { min } = priceLimits(offer.item, offer.type);
  offer.price = Math.max(min, roundPrice(offer.price * PRICE_CUT.to));
  offer.falls += PRICE_CUT.every;
}

const randomPriceShare = (): number =>
  randomBelow(HURRY_ONE_IN)
    ? FIRST_PRICE.least + Math.random() * (FIRST_PRICE.most - FIRST_PRICE.least)
    : BARGAIN_PRICE;

/**
 * Creates an offer that a simulated player has made at the time `posted`, with the present price; undefined if the
 * offer is already over.
 */
export function offerFrom(
  seller: SimulatedPlayer,
  posted: number,
  now: number,
  {
    make = chooseGear(seller.lv),
    wish = randomPriceShare(),
    type,
  }: { make?: GearMake; wish?: number; type?: number } = {},
): Offer | undefined {
  const { opens, ends } = timesFrom(posted, make.quality);
  const sells = opens + timeUntilSoldWithCuts(wish);
  if (Math.min(sells, ends) <= now) return undefined;
  const item = pieceFrom(make);
  const worth = worthOf(item);
  const isDear = worth > MIN_GOLD_FOR_DIAMONDS && Math.random() < DIAMOND_SHARES[make.quality]!;
  const currency = type ?? (isDear ? DIAMOND_TYPE : GOLD_TYPE);
  const price = clampPrice(priceLimits(item, currency), roundPrice(toPrice(worth * wish, currency)));
  const offer = {
    id: randomUUID(),
    item,
    type: currency,
    seller,
    price,
    opens,
    ends,
    sells,
    falls: opens + PRICE_CUT.every,
  };
  while (offer.falls <= now) lowerPrice(offer);
  return offer;
}
