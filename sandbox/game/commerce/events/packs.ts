import { tabOf } from '../../../../src/commerce/events/feast.ts';
import type { FeastPackRow } from '../../../../src/commerce/events/tables.ts';
import { plans } from '../../../tables/feasts/feasts.ts';
import { packs } from '../../../tables/packs.ts';
import { tables } from '../../../tables/tables.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { boughtOf, conditions } from '../purchase/sales.ts';
import { checkOn, isOn } from './feast-book.ts';

const SOLD_OUT = addReason(11703, 'You have had all of them.');

for (const plan of plans) {
  const tab = tabOf(plan.feast, 'packs');
  if (!tab) continue;
  const { name } = plan.feast;
  const lists = tab.shelves.slice(0, 2).map((shelf) => tables.get(shelf!.table) as readonly FeastPackRow[]);
  /** What is sold for real money is counted where it is sold. */
  const countOf = (role: Role, list: number, { id, giftId }: FeastPackRow) =>
    giftId ? boughtOf(role, packs.get(giftId)!) : tallyOf(`${name} ${list} ${id}`, familyOf(role) ?? role, 'ever');

  on(tab.state, ({ role }, { it }) => ({
    list: (lists[it] ?? []).map((row) => ({ strValue: row.id, intValue: countOf(role, it, row).count })),
  }));

  on(tab.claim, ({ role }, { intValue: list, strValue: id }) => {
    checkOn(plan);
    const row = lists[list]?.find((one) => one.id === id && !one.giftId) ?? refuse(SOLD_OUT);
    const tally = countOf(role, list, row);
    if (row.buyNum >= 0 && tally.count >= row.buyNum) refuse(SOLD_OUT);
    bagsOf(role).change((draft) => {
      if (row.currPrice) draft.spend(role, `${row.moneyType}`, row.currPrice);
      for (const [tempId, count] of row.awards) draft.earn(role, tempId, Number(count));
    });
    tally.count++;
    return { it: tally.count };
  });

  const gifts = new Set(lists.flat().map(({ giftId }) => giftId));
  conditions.add(`packs ${name}`, (_role, { pack }) => !pack || !gifts.has(pack.id) || isOn(plan));
}
