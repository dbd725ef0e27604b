/*
 * Sells goods for Hearth Crystals to returning players, and pays gold by mail for crystals that
 * are left over. Both message handlers look up the player's event and count purchases on it. Once
 * the exchange has closed, either the closing listener or a later change of the bag leads to
 * `exchangeForGold`, which takes all of a character's crystals at once. That function checks for
 * itself whether the exchange is still open, so both listeners can call it without a check of
 * their own.
 */
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { goods } from '../../../../tables/items.ts';
import { HEARTH_CRYSTAL, returnOffers } from '../../../../tables/returning.ts';
import { characterEvents } from '../../../characters/events.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { bagFor } from '../../../items/item.ts';
import { on } from '../../../server/handlers.ts';
import { refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { sendLeftovers } from '../../../social/leftovers.ts';
import { NOT_SOLD, sellItems } from '../../shops/selling.ts';
import { checkReturnExchange, exchangeCloses, type Homecoming, returnEventOf } from './homecoming.ts';

/**
 * The tally belongs to the event, not to the character. So the account's characters on one server
 * share the limit, and another return counts from zero.
 */
const purchaseTally = (home: Homecoming, id: string) => tallyOf(`home exchange ${id}`, home, 'ever');

on(MsgId.C2S_1340, ({ role }) => {
  const home = returnEventOf(role);
  return {
    ydAllcount: bagsOf(role).count(HEARTH_CRYSTAL),
    huodongdata: home ? returnOffers.map(({ id }) => ({ strValue: id, intValue: purchaseTally(home, id).count })) : [],
  };
});

on(MsgId.C2S_1341, ({ role }, { intValue: count, strValue: id }) => {
  const home = checkReturnExchange(role);
  const row = returnOffers.find((one) => one.id === id) ?? refuse(NOT_SOLD);
  const [itemId, itemCount] = row.awards[0]!;
  const allowances = [{ tally: purchaseTally(home, id), most: row.buyNum }];
  const deal = { itemId, itemCount: Number(itemCount), money: HEARTH_CRYSTAL, price: row.currPrice, allowances };
  sellItems(role, deal, count);
});

const closingMail = {
  sender: 'Fernhollow Post',
  title: 'Hearth Crystals exchanged',
  text: 'The exchange has closed, and your crystals have gone out. They still made good window glass: this is what the glazier has paid.',
};
const goldOffer = returnOffers.find(({ awards }) => awards[0]![0] === goods.boundGold)!;
/**
 * This can be a fraction, so rounding waits until the total is known. If an offer gave 100 gold
 * for 3 crystals, 10 crystals would bring 333 gold; rounding the rate first would bring 330.
 */
const GOLD_PER_CRYSTAL = Number(goldOffer.awards[0]![1]) / goldOffer.currPrice;

/** Exchanges crystals for gold after the exchange has closed, at the price that the exchange had. */
function exchangeForGold(role: Role): void {
  const count = bagsOf(role).count(HEARTH_CRYSTAL);
  // A character without an event of this kind has no open exchange either, so its crystals are
  // exchanged at once. The check for zero also ends the matter if taking the crystals below calls
  // the bag listener again.
  if (!count || returnEventOf(role)?.isOpen) return;
  bagsOf(role).change((draft) => draft.take(HEARTH_CRYSTAL, count));
  sendLeftovers(role, closingMail, [[goods.boundGold, Math.floor(count * GOLD_PER_CRYSTAL)]]);
}
exchangeCloses.add('crystals', exchangeForGold);
// Exchanges crystals that arrive after the exchange has closed, from mail that is opened late.
characterEvents.changesItems.add(
  'crystals',
  (role, container) => container === bagFor(HEARTH_CRYSTAL) && exchangeForGold(role),
);
