/*
 * Runs a chain of rewards for each event plan with a chain tab, where some rewards are free and
 * others come with a purchase. A single counter per account, `taken`, is both the number of
 * rewards taken and the index of the next one. Claims, sales and the end of the event all move it
 * forward, so rewards can only be taken in the order of the table.
 */
import { tabOf } from '../../../../src/commerce/events/feast.ts';
import type { ChainRow } from '../../../../src/commerce/events/tables.ts';
import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { tables } from '../../../tables/tables.ts';
import { type Awards, award } from '../../characters/awards.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { refuse } from '../../server/refusals.ts';
import { sold } from '../purchase/orders.ts';
import { purchaseOwners, saleConditions } from '../purchase/sales.ts';
import {
  checkRunning,
  eventBookOf,
  isRunning,
  NOT_DUE,
  oneForEvent,
  sendUnclaimed,
  unclaimedRewards,
} from './event-book.ts';

const State = { LOCKED: 0, NEXT: 1, TAKEN: 2 } as const;

for (const plan of eventPlans) {
  const tab = tabOf(plan.feast, 'chain');
  if (!tab) continue;
  const { name } = plan.feast;
  const rows = tables.get(tab.table) as readonly ChainRow[];
  /** Number of rewards in the chain that the account has taken. */
  const bookOf = oneForEvent(plan, () => ({ taken: 0 }));
  // Undefined once the chain is complete, as the index is then past the last row.
  const nextFor = (role: Role): ChainRow | undefined => rows[bookOf(role).taken];
  // With `taken` 2, rows 0 and 1 are taken, row 2 is next and the others are locked.
  const stateOf = (i: number, taken: number) => (i < taken ? State.TAKEN : i > taken ? State.LOCKED : State.NEXT);

  /** Takes the next reward of the chain if it is free. */
  const takeFree = (role: Role): Awards => {
    const next = nextFor(role);
    if (!next || next.currPrice) return [];
    bookOf(role).taken++;
    return next.awards;
  };

  on(tab.state, ({ role }) => ({
    list: rows.map((_, i) => ({ it1: i + 1, it2: stateOf(i, bookOf(role).taken) })),
  }));

  on(tab.claim, (player, { it: place }) => {
    const { role } = player;
    checkRunning(plan, role);
    const next = nextFor(role);
    // Places count from 1: with `taken` 2 only place 3 is accepted, so a repeated claim for place
    // 2 is refused.
    if (!next || next.currPrice || place !== bookOf(role).taken + 1) refuse(NOT_DUE);
    award(player, next.awards);
    bookOf(role).taken++;
    return { it: place };
  });

  const packIds = new Set(rows.map(({ giftId }) => giftId));
  for (const id of packIds) purchaseOwners.set(id, (role) => eventBookOf(role, plan));
  // Packs that don't belong to this chain pass, as this condition is asked about other sales too.
  saleConditions.add(
    `chain ${name}`,
    (role, { pack }) => !pack || !packIds.has(pack.id) || (isRunning(plan, role) && nextFor(role)?.giftId === pack.id),
  );
  sold.add(`chain ${name}`, (role, { pack }) => {
    if (!pack || nextFor(role)?.giftId !== pack.id) return;
    // Must come before `takeFree`, which would otherwise look at the row just bought, find its
    // price and return nothing.
    bookOf(role).taken++;
    // If the payment arrives after the end of the event, the rewards are sent by mail.
    if (!isRunning(plan, role)) sendUnclaimed(plan, role, takeFree(role));
  });
  // For another plan, `takeFree` must not run, as it moves the counter.
  unclaimedRewards.add(`chain ${name}`, (which, role) => (which === plan ? takeFree(role) : []));
}
