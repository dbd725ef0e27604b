/*
 * Runs the crystal tasks of each event plan whose packs tab has a shelf at index 2. Purchases
 * raise `bought` in the book that `bookOf` gives, and `taskOf` works out each task's state from
 * that sum and the claim counts, so no state is stored. Rewards leave by the reward request while
 * the event runs, or by `takeAll` afterwards; both record claims in the same book.
 */
import { tabOf } from '../../../../src/commerce/events/feast.ts';
import type { FeastTaskRow } from '../../../../src/commerce/events/tables.ts';
import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { ORIGIN_CRYSTAL } from '../../../tables/packs.ts';
import { tables } from '../../../tables/tables.ts';
import { type Awards, award } from '../../characters/awards.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { refuse } from '../../server/refusals.ts';
import { sold } from '../purchase/orders.ts';
import { checkRunning, isRunning, NOT_DUE, oneForEvent, sendUnclaimed, unclaimedRewards } from './event-book.ts';

const State = { OPEN: 1, DUE: 2, DONE: 3 } as const;

for (const plan of eventPlans) {
  const shelf = tabOf(plan.feast, 'packs')?.shelves[2];
  if (!shelf) continue;
  const { name } = plan.feast;
  const rows = tables.get(shelf.table) as readonly FeastTaskRow[];
  /** Crystals that the account has bought, and how often each task was claimed. */
  const bookOf = oneForEvent(plan, () => ({ bought: 0, claims: new Map<string, number>() }));
  /** The repeatable task only counts crystals above the highest goal of the other tasks. */
  const most = Math.max(...rows.filter(({ whetherCirculate }) => !whetherCirculate).map(({ need }) => need));

  const taskOf = (role: Role, { id, need, whetherCirculate }: FeastTaskRow) => {
    const { bought, claims } = bookOf(role);
    const count = claims.get(id) ?? 0;
    // With a highest goal of 1000 and a need of 500, 2200 crystals give 1200 here, then 700 after
    // one claim and 200 after two, so the task can be claimed twice.
    const done = whetherCirculate ? Math.max(0, bought - most - count * need) : bought;
    const isOver = !whetherCirculate && count > 0;
    return { id, status: isOver ? State.DONE : done >= need ? State.DUE : State.OPEN, list: [{ it1: 0, it2: done }] };
  };

  const claim = (role: Role, { id }: FeastTaskRow) => {
    const { claims } = bookOf(role);
    claims.set(id, (claims.get(id) ?? 0) + 1);
  };

  on(shelf.list, ({ role }) => ({ robotTask: rows.map((row) => taskOf(role, row)) }));

  on(shelf.reward, (player, { strValue: id }) => {
    const { role } = player;
    checkRunning(plan, role);
    const row = rows.find((one) => one.id === id);
    if (!row || taskOf(role, row).status !== State.DUE) refuse(NOT_DUE);
    award(player, row.awards);
    claim(role, row);
    // Described again after the claim, so that the player sees the new state.
    player.push(shelf.change, taskOf(role, row));
    return { strValue: id };
  });

  /** Claims all rewards that the account has reached. */
  const takeAll = (role: Role): Awards => {
    const awards: Awards[number][] = [];
    // Ends because a claim closes an ordinary task for good and takes `need` off the count of the
    // repeatable one.
    for (const row of rows)
      while (taskOf(role, row).status === State.DUE) {
        awards.push(...row.awards);
        claim(role, row);
      }
    return awards;
  };

  // A purchase counts if it was ordered during the event, even if the payment arrives later.
  sold.add(`crystals ${name}`, (role, { pack }, { at }) => {
    if (!isRunning(plan, role, at) && !isRunning(plan, role)) return;
    const crystals = (pack?.itemId ?? []).filter(([id]) => `${id}` === ORIGIN_CRYSTAL);
    if (!crystals.length) return;
    bookOf(role).bought += crystals.reduce((sum, [, count]) => sum + Number(count), 0);
    // After the event, `checkRunning` stands in the way of the reward request, so what this
    // purchase has reached is sent at once.
    if (!isRunning(plan, role)) sendUnclaimed(plan, role, takeAll(role));
    for (const row of rows) role.player?.push(shelf.change, taskOf(role, row));
  });
  unclaimedRewards.add(`crystals ${name}`, (which, role) => (which === plan ? takeAll(role) : []));
}
