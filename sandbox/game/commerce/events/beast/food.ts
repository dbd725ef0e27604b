import { tabOf } from '../../../../../src/commerce/events/feast.ts';
import { DUMPLING } from '../../../../tables/feasts/beast.ts';
import { plans } from '../../../../tables/feasts/feasts.ts';
import { moments } from '../../../characters/moments.ts';
import { oneForEach } from '../../../characters/one-for-each.ts';
import type { Role } from '../../../characters/role.ts';
import { drop } from '../../../combat/rewards.ts';
import { collect, dues, isOn } from '../feast-book.ts';

/** One monster in so many has had something sweet in its pocket. */
const LUCK = 8;

const fallsOf = oneForEach((_role: Role) => ({ count: 0 }));
const hungry = plans.filter(({ feast }) => tabOf(feast, 'beast'));

moments.strikesDown.add('food for beasts', ({ monster, killers }) => {
  const plan = hungry.find((one) => isOn(one));
  if (!plan) return;
  for (const killer of killers) {
    const falls = fallsOf(killer.role);
    if (killer.role.record.lv >= plan.lv && ++falls.count % LUCK === 0) drop(monster, killer, DUMPLING, 1);
  }
});

/** What it hasn't eaten is worth as much as what else monsters leave at the feast. */
dues.add('food for beasts', (plan, role) => {
  const count = hungry.includes(plan) && collect(role, DUMPLING);
  return count ? [[plan.feast.currency, count]] : [];
});
