/*
 * Gives dumplings for kills while a beast event runs, and converts leftover ones when it ends. The
 * kill handler keeps a running count for each role and drops the item to the killer; the handler
 * for unclaimed rewards later takes the remaining dumplings from the account.
 */
import { tabOf } from '../../../../../src/commerce/events/feast.ts';
import { DUMPLING } from '../../../../tables/feasts/beast.ts';
import { eventPlans } from '../../../../tables/feasts/feasts.ts';
import { characterEvents } from '../../../characters/events.ts';
import { oneForEach } from '../../../characters/one-for-each.ts';
import type { Role } from '../../../characters/role.ts';
import { dropItem } from '../../../combat/rewards.ts';
import { isRunning, takeFromAccount, unclaimedRewards } from '../event-book.ts';

/** One in this many monsters drops a dumpling for the beast. */
const KILLS_PER_DUMPLING = 8;

const killCountOf = oneForEach((_role: Role) => ({ count: 0 }));
const beastPlans = eventPlans.filter(({ feast }) => tabOf(feast, 'beast'));

characterEvents.killsMonster.add('food for beasts', ({ monster, killers }) => {
  const plan = beastPlans.find((one) => isRunning(one));
  if (!plan) return;
  for (const killer of killers) {
    const falls = killCountOf(killer.role);
    // The level is tested first, so kills below `plan.lv` don't advance the count. The count is
    // never reset: kills 8, 16 and 24 drop one.
    if (killer.role.record.lv >= plan.lv && ++falls.count % KILLS_PER_DUMPLING === 0)
      dropItem(monster, killer, DUMPLING, 1);
  }
});

/** Dumplings that are left when the event ends are exchanged for the event's currency. */
unclaimedRewards.add('food for beasts', (plan, role) => {
  // For a plan without a beast this is false and nothing is taken; false and 0 both give an empty
  // list.
  const count = beastPlans.includes(plan) && takeFromAccount(role, DUMPLING);
  return count ? [[plan.feast.currency, count]] : [];
});
