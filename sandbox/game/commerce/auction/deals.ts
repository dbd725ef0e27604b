import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { betterPlace, fitsVocation, handsAllow, neededLevel } from '../../../../src/items/model/wearing.ts';
import { kinds } from '../../../tables/gear-kinds.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { type Item, makeItem, pieceOf } from '../../items/goods.ts';
import { pick } from '../../items/luck.ts';
import { wear } from '../../items/wearing.ts';
import { post } from '../../social/mail.ts';
import { isOnline, type Person, people } from '../../social/people.ts';
import { greetSeller } from '../../social/talk/news.ts';
import type { Offer } from './offer.ts';
import { proceedsOf } from './prices.ts';
import { note } from './records.ts';

const { pteEquipBag } = ItemIndex;
const SENDER = { box: 1, sender: 'Auction House' } as const;
/** So many of those whose level it suits best come to look at a piece. */
const VISITORS = 6;

type OwnOffer = Offer & { seller: Role };

const nameOf = (item: Item): string => pieceOf(item)!.row.name;

/** What it is, such as "sword". */
function wordFor(item: Item): string {
  const { mainType, subType } = pieceOf(item)!.row;
  return kinds.find((kind) => kind.mainType === mainType && kind.subType === subType)!.name.toLowerCase();
}

/** The money comes by letter. `time`: of the sale, which perhaps nobody has heard of before now. */
export function payFor({ seller, item, price, type }: OwnOffer, buyer: string, time: number): void {
  const list = proceedsOf(price, type);
  note(seller, { time, item, sold: 1, list });
  const title = `Sold: ${nameOf(item)}`;
  const text = `${buyer} has bought your ${nameOf(item)}, and looks very pleased.<br/><br/>Here is your money. We have kept what the house gets, and counted the rest twice.`;
  post(seller, { ...SENDER, title, text, items: list.map(({ it1, it2 }) => makeItem(`${it1}`, it2)) });
}

/** Nobody wanted it. */
export function giveBack({ seller, item }: OwnOffer): void {
  const title = `Not sold: ${nameOf(item)}`;
  const text = 'Many have looked at it, and one has sighed. Perhaps it was the price.<br/><br/>Here it is again.';
  post(seller, { ...SENDER, title, text, items: [item] });
}

/** One of the people here buys it, and wears it if it is better than his own. */
export function sellToSomebody(offer: OwnOffer, now: number): void {
  const { item, seller, sells } = offer;
  const buyer = buyerFor(item);
  payFor(offer, buyer.name, sells);
  const place = betterPlaceFor(buyer.role, item);
  bagsOf(buyer.role).change((draft) => {
    // What he doesn't wear he has given away by now.
    for (const old of draft.in(pteEquipBag)) if (old) draft.remove(old);
    draft.add(item);
    if (place !== undefined) wear(draft, buyer.role, draft.find(item.uuid, pteEquipBag), place);
  });
  if (now - sells < MINUTE) greetSeller(seller, buyer, wordFor(item));
}

/** Whoever can wear it, and doesn't have much better things by now. */
function buyerFor(item: Item): Person {
  const piece = pieceOf(item)!;
  const fitting = people().filter(({ vocation, lv }) => fitsVocation(piece, vocation) && lv >= neededLevel(piece, 0));
  const here = fitting.filter(isOnline);
  return pick((here.length ? here : fitting).sort((a, b) => a.lv - b.lv).slice(0, VISITORS));
}

function betterPlaceFor(role: Role, item: Item): number | undefined {
  const piece = pieceOf(item)!;
  const { vocation, lv: level } = role.record;
  const worn = Array.from(bagsOf(role).slotsOf(piece.row.pType), pieceOf);
  const better = betterPlace(piece, { vocation, level, ease: 0, worn });
  return better?.isHighEnough && handsAllow(piece, better.place, worn) ? better.place : undefined;
}
