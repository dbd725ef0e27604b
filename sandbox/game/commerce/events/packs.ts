/*
 * Sets up the pack tabs of the events: a plan with a `packs` tab gets a list for up to two of its
 * shelves, and plans without one are skipped. Both the tab's own messages and the shared tabs lead
 * to the same `claim` and `describe`, so limits and counts agree whichever way a request comes.
 * Packs with a `giftId` are paid for elsewhere, and here they are only counted and tied to the
 * running time of the event.
 */
import { TabNumber, tabOf } from '../../../../src/commerce/events/feast.ts';
import type { FeastPackRow } from '../../../../src/commerce/events/tables.ts';
import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { packs } from '../../../tables/packs.ts';
import { tables } from '../../../tables/tables.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { boughtOf, purchaseOwners, saleConditions } from '../purchase/sales.ts';
import { checkRunning, eventBookOf, isRunning, unclaimedRewards } from './event-book.ts';
import { addSharedTab } from './shared.ts';

const SOLD_OUT = addReason(11703, 'You have reached the purchase limit.');

for (const plan of eventPlans) {
  const tab = tabOf(plan.feast, 'packs');
  if (!tab) continue;
  const { name } = plan.feast;
  // The index in `lists` is part of the tally name and of the shared tab's number, so a new order
  // of the shelves would detach packs from their counts.
  const lists = tab.shelves.slice(0, 2).map((shelf) => tables.get(shelf!.table) as readonly FeastPackRow[]);
  /** Purchases of a pack. Those for real money are counted where real money is paid. */
  const purchaseTally = (role: Role, list: number, { id, giftId }: FeastPackRow) =>
    giftId ? boughtOf(role, packs.get(giftId)!) : tallyOf(`${name} ${list} ${id}`, eventBookOf(role, plan), 'ever');

  const describe = (role: Role, list: number) =>
    (lists[list] ?? []).map((row) => ({ strValue: row.id, intValue: purchaseTally(role, list, row).count }));

  // Refuses packs with a `giftId`, which can't be had for items or for nothing. The tally rises
  // only after the bags have changed, so a refused payment uses up no purchase.
  const claim = (role: Role, list: number, id: string): number => {
    checkRunning(plan, role);
    const row = lists[list]?.find((one) => one.id === id && !one.giftId) ?? refuse(SOLD_OUT);
    const tally = purchaseTally(role, list, row);
    // A negative `buyNum` means no limit. With 2, the counts 0 and 1 pass and the third purchase
    // is refused.
    if (row.buyNum >= 0 && tally.count >= row.buyNum) refuse(SOLD_OUT);
    bagsOf(role).change((draft) => {
      if (row.currPrice) draft.spend(role, `${row.moneyType}`, row.currPrice);
      for (const [tempId, count] of row.awards) draft.earn(role, tempId, Number(count));
    });
    return ++tally.count;
  };

  /** Free packs that the account hasn't taken yet. */
  const freeFor = (role: Role, list: number) =>
    lists[list]!.filter(({ currPrice }) => !currPrice)
      .map((row) => ({ row, tally: purchaseTally(role, list, row) }))
      .filter(({ row, tally }) => tally.count < row.buyNum);

  if (tab.state) on(tab.state, ({ role }, { it }) => ({ list: describe(role, it) }));
  if (tab.claim) on(tab.claim, ({ role }, { intValue, strValue }) => ({ it: claim(role, intValue, strValue) }));
  for (const list of lists.keys())
    addSharedTab(plan.feast, TabNumber.PACKS + list, {
      describe: (role) => ({ huodongdata: describe(role, list) }),
      claim: ({ role }, id) => claim(role, list, id),
      isLit: (role) => isRunning(plan, role) && freeFor(role, list).length > 0,
    });
  unclaimedRewards.add(`packs ${name}`, (which, role) => {
    if (which !== plan) return [];
    const free = [...lists.keys()].flatMap((list) => freeFor(role, list));
    // Counted as they are handed out, so that a pack with a `buyNum` of 1 isn't returned by a
    // second call.
    for (const { tally } of free) tally.count++;
    return free.flatMap(({ row }) => row.awards);
  });

  const packIds = new Set(lists.flat().map(({ giftId }) => giftId));
  for (const id of packIds) purchaseOwners.set(id, (role) => eventBookOf(role, plan));
  // Other sales pass untouched; this condition only stops the packs of this event while it isn't
  // running for the role.
  saleConditions.add(`packs ${name}`, (role, { pack }) => !pack || !packIds.has(pack.id) || isRunning(plan, role));
}
