import { DIAMONDS, GOLD } from '../../../../src/commerce/auction/money.ts';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { constants } from '../../../tables/constants.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { GONE as NOT_THERE } from '../../items/draft.ts';
import { type Item, pieceOf } from '../../items/goods.ts';
import { svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { wonderAtPrice } from '../../social/talk/news.ts';
import { nameOf } from '../../social/talk/stage.ts';
import { payFor } from './deals.ts';
import { TOO_DEAR } from './demand.ts';
import type { Line } from './lines.ts';
import { market } from './market.ts';
import { describeOffer, isOfPlayer, ON_SALE, publicityOf } from './offer.ts';
import { boundsOf, currencyOf, partOf, toPrice, within } from './prices.ts';
import { note, tradesOf } from './records.ts';
import { isTraded, worthOf } from './worth.ts';

const SOLD = addReason(11630, 'That has just been sold.');
const OWN = addReason(11631, 'That is your own offer.');
const SHOWN = addReason(11632, 'It is only shown as yet. Come back a little later.');
const DEARER = addReason(11633, 'The price has changed. Please look again.');
const NOT_TRADED = addReason(11634, 'Only gear from Rare to Legend is sold here.');
const BOUND = addReason(11635, 'It is bound to you, and nobody else could wear it.');
const LOCKED = addReason(11636, 'Unlock it first: it seems that you want to keep it.');
const BAD_PRICE = addReason(11637, 'Nobody sells such a piece at that price.');
const FULL_SHELF = addReason(11638, 'All your places are taken. Remove something first.');
const GONE = addReason(11639, 'It is not on offer any more.');

const { LEGEND } = GearQuality;

/** Whoever asks finds the market as it is now. */
function lookIn(): number {
  const now = svrTime();
  market.live(now);
  return now;
}

const viewerOf = ({ record: { vocation, lv } }: Role) => ({ vocation, lv });

function describeLine({ row, type, level, offers }: Line) {
  const [{ item, price }] = offers as [Line['offers'][number]];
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

on(MsgId.C2S_163, ({ role }, wish) => {
  lookIn();
  return { pmUnionList: market.lines.search(wish, viewerOf(role)).map(describeLine) };
});

on(MsgId.C2S_171, ({ role }, wish) => {
  const now = lookIn();
  const offers = market.lines.search(wish, viewerOf(role)).flatMap((line) => line.offers);
  return { pmList: offers.map((offer) => describeOffer(offer, now)) };
});

const describeOwn = (role: Role, now: number) => ({
  pmList: market.offersOf(role).map((offer) => describeOffer(offer, now)),
});

on(MsgId.C2S_166, ({ role }) => describeOwn(role, lookIn()));

/** Money and piece change hands together, or not at all. */
on(MsgId.C2S_162, ({ role }, { id, price: seen, type }) => {
  const now = lookIn();
  const offer = market.find(id) ?? refuse(SOLD);
  const { item, price, opens, seller } = offer;
  if (seller === role) refuse(OWN);
  if (opens > now) refuse(SHOWN);
  if (type !== offer.type || price > seen) refuse(DEARER);
  bagsOf(role).change((draft) => {
    draft.spend(role, currencyOf(type), price);
    draft.add(item);
  });
  market.sell(offer);
  note(role, { time: now, item, sold: 0, list: [{ it1: Number(currencyOf(type)), it2: price }] });
  if (isOfPlayer(offer)) payFor(offer, nameOf(role), now);
});

/** A piece that he may sell. */
function goodsOf(role: Role, uuid: string): Item {
  const item = bagsOf(role)
    .slotsOf(ItemIndex.pteEquipBag)
    .find((one) => one?.uuid === uuid);
  if (!item) return refuse(NOT_THERE);
  if (!isTraded(item)) refuse(NOT_TRADED);
  if (item.isBind === 1) refuse(BOUND);
  if (item.isLock === 1) refuse(LOCKED);
  return item;
}

on(MsgId.C2S_164, ({ role }, { uuid, price, type }) => {
  const now = lookIn();
  const item = goodsOf(role, uuid);
  if (market.offersOf(role).length >= constants.auctionMax) refuse(FULL_SHELF);
  const { min, max } = boundsOf(item, type);
  if ((type !== DIAMONDS && type !== GOLD) || price < min || price > max) refuse(BAD_PRICE);
  bagsOf(role).change((draft) => draft.remove(item));
  market.post(role, item, price, type, now);
  if (partOf(item, price, type) >= TOO_DEAR) {
    const money = `${price.toLocaleString('en')} ${type === DIAMONDS ? 'diamonds' : 'gold'}`;
    wonderAtPrice({ name: nameOf(role), price: money, thing: pieceOf(item)!.row.name });
  }
  return describeOwn(role, now);
});

on(MsgId.C2S_161, ({ role }, { str }) => {
  const now = lookIn();
  const offer = market.offersOf(role).find(({ id }) => id === str) ?? refuse(GONE);
  market.remove(offer);
  bagsOf(role).change((draft) => draft.add(offer.item));
  return describeOwn(role, now);
});

/** What others have paid, or what it is worth. Of Legend gear nobody knows before somebody has bought it. */
function referenceFor(item: Item, type: number): number {
  const { quality } = pieceOf(item)!.row;
  const gold = market.usualPrice(item) ?? (quality === LEGEND ? 0 : worthOf(item));
  return gold && within(boundsOf(item, type), toPrice(gold, type));
}

on(MsgId.C2S_170, ({ role }, { str }) => {
  lookIn();
  const item = goodsOf(role, str);
  const prices = [DIAMONDS, GOLD].map((type) => ({ type, price: referenceFor(item, type), ...boundsOf(item, type) }));
  return { prices, GSdate: publicityOf(pieceOf(item)!.row.quality), date: ON_SALE };
});

on(MsgId.C2S_169, ({ role }) => {
  lookIn();
  return { recordsList: tradesOf(role).list };
});

/** What he offers is sold while he does something else. */
moments.lives.add('auction', (role, now) => {
  if (market.offersOf(role).length) market.live(now);
});
