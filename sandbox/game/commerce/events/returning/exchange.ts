import { MsgId } from '../../../../../src/net/message-proto.ts';
import { goods } from '../../../../tables/items.ts';
import { HEARTH_CRYSTAL, returnOffers } from '../../../../tables/returning.ts';
import { moments } from '../../../characters/moments.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { bagFor } from '../../../items/goods.ts';
import { on } from '../../../server/handlers.ts';
import { refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { sendLeftovers } from '../../../social/leftovers.ts';
import { NOT_SOLD, sell } from '../../shops/selling.ts';
import { checkOpen, closes, type Homecoming, stayOf } from './homecoming.ts';

const countOf = (home: Homecoming, id: string) => tallyOf(`home exchange ${id}`, home, 'ever');

on(MsgId.C2S_1340, ({ role }) => {
  const home = stayOf(role);
  return {
    ydAllcount: bagsOf(role).count(HEARTH_CRYSTAL),
    huodongdata: home ? returnOffers.map(({ id }) => ({ strValue: id, intValue: countOf(home, id).count })) : [],
  };
});

on(MsgId.C2S_1341, ({ role }, { intValue: count, strValue: id }) => {
  const home = checkOpen(role);
  const row = returnOffers.find((one) => one.id === id) ?? refuse(NOT_SOLD);
  const [itemId, itemCount] = row.awards[0]!;
  const allowances = [{ tally: countOf(home, id), most: row.buyNum }];
  const deal = { itemId, itemCount: Number(itemCount), money: HEARTH_CRYSTAL, price: row.currPrice, allowances };
  sell(role, deal, count);
});

const letter = {
  sender: 'Fernhollow Post',
  title: 'Hearth Crystals exchanged',
  text: 'The exchange has closed, and your crystals have gone out. They still made good window glass: this is what the glazier has paid.',
};
const forGold = returnOffers.find(({ awards }) => awards[0]![0] === goods.boundGold)!;
const WORTH = Number(forGold.awards[0]![1]) / forGold.currPrice;

/** Once it is closed they are worth what it has paid in gold. */
function melt(role: Role): void {
  const count = bagsOf(role).count(HEARTH_CRYSTAL);
  if (!count || stayOf(role)?.isOpen) return;
  bagsOf(role).change((draft) => draft.take(HEARTH_CRYSTAL, count));
  sendLeftovers(role, letter, [[goods.boundGold, Math.floor(count * WORTH)]]);
}
closes.add('crystals', melt);
// Some may come only then, out of a letter.
moments.packs.add('crystals', (role, container) => container === bagFor(HEARTH_CRYSTAL) && melt(role));
