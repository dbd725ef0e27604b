/*
 * Answers players' requests to the auction: searching, offering, buying, removing, suggested
 * prices and past trades. Handlers are registered when the module is imported, and each brings the
 * shared market up to date before it reads or changes anything, so that sales and endings that are
 * due count first. A piece moves between the bag and the market, and a check that fails calls
 * refuse before anything has moved.
 */
import { DIAMOND_TYPE, GOLD_TYPE } from '../../../../src/commerce/auction/money.ts';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { constants } from '../../../tables/constants.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { GONE as NOT_THERE } from '../../items/draft.ts';
import { type Item, pieceOf } from '../../items/item.ts';
import { svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { chatAboutHighPrice } from '../../social/talk/news.ts';
import { nameOf } from '../../social/talk/play-scene.ts';
import { paySeller } from './deals.ts';
import { UNSELLABLE_PRICE } from './demand.ts';
import { market } from './market.ts';
import { describeOffer, isOfPlayer, previewHours, SALE_HOURS } from './offer.ts';
import type { OfferLine } from './offer-index.ts';
import { clampPrice, currencyOf, priceLimits, priceShare, toPrice } from './prices.ts';
import { addTrade, tradesOf } from './records.ts';
import { isTraded, worthOf } from './worth.ts';

const ALREADY_SOLD = addReason(11630, 'That has just been sold.');
const IS_OWN_OFFER = addReason(11631, 'That is your own offer.');
const NOT_ON_SALE_YET = addReason(11632, 'It is only shown as yet. Come back a little later.');
const PRICE_HAS_CHANGED = addReason(11633, 'The price has changed. Please look again.');
const NOT_TRADED = addReason(11634, 'Only gear from Rare to Legend is sold here.');
const IS_BOUND = addReason(11635, 'It is bound to you, and nobody else could wear it.');
const IS_LOCKED = addReason(11636, 'Unlock it first: it seems that you want to keep it.');
const BAD_PRICE = addReason(11637, 'Nobody sells such a piece at that price.');
const TOO_MANY_OFFERS = addReason(11638, 'All your places are taken. Remove something first.');
const OFFER_IS_GONE = addReason(11639, 'It is not on offer any more.');

const { LEGEND } = GearQuality;

/** Brings the market up to date, and returns the current time. */
function updateMarket(): number {
  const now = svrTime();
  market.live(now);
  return now;
}

const viewerOf = ({ record: { vocation, lv } }: Role) => ({ vocation, lv });

function describeLine({ row, type, level, offers }: OfferLine) {
  // The first offer is the cheapest, and there is always one, because the index deletes a line
  // along with its last offer.
  const [{ item, price }] = offers as [OfferLine['offers'][number]];
  const { tempId, isRandomAttr, zhanli } = item;
  return {
    itemId: tempId,
    name: row.name,
    type,
    level,
    totalNum: offers.length,
    lessCost: price,
    item: { tempId, isRandomAttr, itemLv: level, zhanli },
  };
}

// Answers with one entry for each item, level and currency, showing the lowest price and the
// number of offers.
on(MsgId.C2S_163, ({ role }, wish) => {
  updateMarket();
  return { pmUnionList: market.lines.search(wish, viewerOf(role)).map(describeLine) };
});

// The same search, but with each offer listed singly. The limit on results applies to lines, so
// there can be more offers than that.
on(MsgId.C2S_171, ({ role }, wish) => {
  const now = updateMarket();
  const offers = market.lines.search(wish, viewerOf(role)).flatMap((line) => line.offers);
  return { pmList: offers.map((offer) => describeOffer(offer, now)) };
});

const describeOwn = (role: Role, now: number) => ({
  pmList: market.offersOf(role).map((offer) => describeOffer(offer, now)),
});

on(MsgId.C2S_166, ({ role }) => describeOwn(role, updateMarket()));

/** Buys a piece. Price and piece change hands in one step, so that neither can get lost. */
on(MsgId.C2S_162, ({ role }, { id, price: seen, type }) => {
  const now = updateMarket();
  // Sold, removed and ended offers all look the same here: the id is no longer known.
  const offer = market.find(id) ?? refuse(ALREADY_SOLD);
  const { item, price, opens, seller } = offer;
  if (seller === role) refuse(IS_OWN_OFFER);
  if (opens > now) refuse(NOT_ON_SALE_YET);
  // A price that has fallen is no obstacle, and the buyer pays the lower one: if 1,200 was seen
  // and it is now 1,000, 1,000 is spent.
  if (type !== offer.type || price > seen) refuse(PRICE_HAS_CHANGED);
  // Must come before the sale below. If the buyer hasn't enough money, the refusal ends the
  // request here and the offer stays on the market.
  bagsOf(role).change((draft) => {
    draft.spend(role, currencyOf(type), price);
    draft.add(item);
  });
  market.sell(offer);
  addTrade(role, { time: now, item, sold: 0, list: [{ it1: Number(currencyOf(type)), it2: price }] });
  // Simulated sellers get no payment; only a player's character does.
  if (isOfPlayer(offer)) paySeller(offer, nameOf(role), now);
});

/** Returns a piece in the player's bag that can be sold, or throws a refusal. */
function findSellable(role: Role, uuid: string): Item {
  // Slots can be empty, hence the optional access.
  const item = bagsOf(role)
    .slotsOf(ItemIndex.pteEquipBag)
    .find((one) => one?.uuid === uuid);
  if (!item) return refuse(NOT_THERE);
  // The order of the checks decides which reason a player sees when several apply.
  if (!isTraded(item)) refuse(NOT_TRADED);
  if (item.isBind === 1) refuse(IS_BOUND);
  if (item.isLock === 1) refuse(IS_LOCKED);
  return item;
}

on(MsgId.C2S_164, ({ role }, { uuid, price, type }) => {
  const now = updateMarket();
  const item = findSellable(role, uuid);
  if (market.offersOf(role).length >= constants.auctionMax) refuse(TOO_MANY_OFFERS);
  const { min, max } = priceLimits(item, type);
  // The currency is checked as well, since priceLimits treats an unknown one like gold. A piece
  // worth 1,000 may cost 500 to 3,000 gold, or 5 to 30 diamonds.
  if ((type !== DIAMOND_TYPE && type !== GOLD_TYPE) || price < min || price > max) refuse(BAD_PRICE);
  // The piece leaves the bag before it is offered, so that it is never in both places.
  bagsOf(role).change((draft) => draft.remove(item));
  market.post(role, item, price, type, now);
  if (priceShare(item, price, type) >= UNSELLABLE_PRICE) {
    const money = `${price.toLocaleString('en')} ${type === DIAMOND_TYPE ? 'diamonds' : 'gold'}`;
    chatAboutHighPrice({ name: nameOf(role), price: money, thing: pieceOf(item)!.row.name });
  }
  return describeOwn(role, now);
});

on(MsgId.C2S_161, ({ role }, { str }) => {
  const now = updateMarket();
  // Looks only among the player's own offers, so the id of somebody else's offer is refused like
  // one that is gone.
  const offer = market.offersOf(role).find(({ id }) => id === str) ?? refuse(OFFER_IS_GONE);
  market.remove(offer);
  bagsOf(role).change((draft) => draft.add(offer.item));
  return describeOwn(role, now);
});

/**
 * Suggested price: what others have paid, else the piece's value. Legendary gear has no suggested price before the
 * first sale.
 */
function suggestedPrice(item: Item, type: number): number {
  const { quality } = pieceOf(item)!.row;
  const gold = market.usualPrice(item) ?? (quality === LEGEND ? 0 : worthOf(item));
  // A 0 is passed on as it is, because clamping would turn it into the lowest price. Otherwise
  // 12,400 gold becomes 124 diamonds, moved into the limits if need be.
  return gold && clampPrice(priceLimits(item, type), toPrice(gold, type));
}

on(MsgId.C2S_170, ({ role }, { str }) => {
  updateMarket();
  // Gives the same refusals as offering the piece, so a player learns of them before choosing a
  // price.
  const item = findSellable(role, str);
  const prices = [DIAMOND_TYPE, GOLD_TYPE].map((type) => ({
    type,
    price: suggestedPrice(item, type),
    ...priceLimits(item, type),
  }));
  // Both durations are in hours here, while the fields of the same names in a described offer are
  // seconds left.
  return { prices, GSdate: previewHours(pieceOf(item)!.row.quality), date: SALE_HOURS };
});

on(MsgId.C2S_169, ({ role }) => {
  // Sales that are due by now are carried out first, so that the list includes them.
  updateMarket();
  return { recordsList: tradesOf(role).list };
});

/** Sells a player's offers in time, even if nobody looks at the auction. */
characterEvents.ticks.add('auction', (role, now) => {
  // Skips characters without offers. For the others it moves the whole market on, but live does
  // nothing until a second has passed since its last update.
  if (market.offersOf(role).length) market.live(now);
});
