import { plans } from '../../../tables/feasts/feasts.ts';
import { endOf, type FeastPlan } from '../../../tables/feasts/plan.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { askForLeftovers } from '../../social/talk/news.ts';
import { birthOf, dayIn, isOn } from './feast-book.ts';

/** Of which feasts he has heard that they end today. */
const heardBy = oneForEach((_role: Role) => new Map<FeastPlan, number>());

moments.lives.add('last days', (role, now) => {
  if (!role.player) return;
  for (const plan of plans) {
    const end = endOf(plan, birthOf(role));
    if (!isOn(plan, role) || dayIn(plan, role, now) < plan.days || heardBy(role).get(plan) === end) continue;
    heardBy(role).set(plan, end);
    askForLeftovers({ coins: plan.coins });
  }
});
