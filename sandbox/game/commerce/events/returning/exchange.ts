import { MsgId } from '../../../../../src/net/message-proto.ts';
import { HEARTH_CRYSTAL, returnOffers } from '../../../../tables/returning.ts';
import { bagsOf } from '../../../items/bags.ts';
import { on } from '../../../server/handlers.ts';
import { refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { NOT_SOLD, sell } from '../../shops/selling.ts';
import { checkOpen, type Homecoming, stayOf } from './homecoming.ts';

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
