import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import {
  betterSlot,
  canHoldWithWornWeapons,
  fitsVocation,
  requiredLevel,
} from '../../../../src/items/model/wearing.ts';
import { gearKinds } from '../../../tables/gear-kinds.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { type Item, makeItem, pieceOf } from '../../items/item.ts';
import { pickRandom } from '../../items/random.ts';
import { wear } from '../../items/wearing.ts';
import { mailItems } from '../../social/mail.ts';
import { isOnline, type SimulatedPlayer, simulatedPlayers } from '../../social/simulated-players.ts';
import { thankSeller } from '../../social/talk/news.ts';
import type { Offer } from './offer.ts';
import { proceedsOf } from './prices.ts';
import { addTrade } from './records.ts';

const { pteEquipBag } = ItemIndex;
const SENDER = { box: 1, sender: 'Auction House' } as const;
/** Number of simulated players among whom the buyer is chosen: those whose level suits the piece best. */
const BUYER_CANDIDATES = 6;

type OwnOffer = Offer & { seller: Role };

const nameOf = (item: Item): string => pieceOf(item)!.row.name;

/** Word for the kind of a piece, such as "sword". */
function kindWord(item: Item): string {
  const { mainType, subType } = pieceOf(item)!.row;
  return gearKinds.find((kind) => kind.mainType === mainType && kind.subType === subType)!.name.toLowerCase();
}

/** Sends the seller the money by mail. `time`: time of the sale, which may be long ago. */
export function paySeller({ seller, item, price, type }: OwnOffer, buyer: string, time: number): void {
  const list = proceedsOf(price, type);
  addTrade(seller, { time, item, sold: 1, list });
  const title = `Sold: ${nameOf(item)}`;
  const text = `${buyer} has bought your ${nameOf(item)}, and looks very pleased.<br/><br/>Here is your money. We have kept what the house gets, and counted the rest twice.`;
  mailItems(seller, { ...SENDER, title, text, items: list.map(({ it1, it2 }) => makeItem(`${it1}`, it2)) });
}

/** Returns a piece to the seller by mail, as nobody has bought the piece. */
export function returnUnsold({ seller, item }: OwnOffer): void {
  const title = `Not sold: ${nameOf(item)}`;
  const text = 'Many have looked at it, and one has sighed. Perhaps it was the price.<br/><br/>Here it is again.';
  mailItems(seller, { ...SENDER, title, text, items: [item] });
}

/** Sells an offer to a simulated player, who wears the piece if it is better than the player's own gear. */
export function sellToSimulatedPlayer(offer: OwnOffer, now: number): void {
  const { item, seller, sells } = offer;
  const buyer = buyerFor(item);
  paySeller(offer, buyer.name, sells);
  const place = betterPlaceFor(buyer.role, item);
  bagsOf(buyer.role).change((draft) => {
    // The buyer's spare gear is removed first, as if the buyer had given it away.
    for (const old of draft.slotsIn(pteEquipBag)) if (old) draft.remove(old);
    draft.add(item);
    if (place !== undefined) wear(draft, buyer.role, draft.find(item.uuid, pteEquipBag), place);
  });
  if (now - sells < MINUTE) thankSeller(seller, buyer, kindWord(item));
}

/** Returns a simulated player who can wear the piece, and isn't far above the piece's level. */
function buyerFor(item: Item): SimulatedPlayer {
  const piece = pieceOf(item)!;
  const fitting = simulatedPlayers().filter(
    ({ vocation, lv }) => fitsVocation(piece, vocation) && lv >= requiredLevel(piece, 0),
  );
  const here = fitting.filter(isOnline);
  return pickRandom((here.length ? here : fitting).sort((a, b) => a.lv - b.lv).slice(0, BUYER_CANDIDATES));
}

function betterPlaceFor(role: Role, item: Item): number | undefined {
  const piece = pieceOf(item)!;
  const { vocation, lv: level } = role.record;
  const worn = Array.from(bagsOf(role).slotsOf(piece.row.pType), pieceOf);
  const better = betterSlot(piece, { vocation, level, ease: 0, worn });
  return better?.isHighEnough && canHoldWithWornWeapons(piece, better.place, worn) ? better.place : undefined;
}
