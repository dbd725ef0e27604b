import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { type EventPlan, endOf } from '../../../tables/feasts/plan.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { chatAboutLastDay } from '../../social/talk/news.ts';
import { accountStartOf, dayOfEvent, isRunning } from './event-book.ts';

/** Events whose last day was already mentioned to the player in the chat, with the end of each event. */
const remindersOf = oneForEach((_role: Role) => new Map<EventPlan, number>());

characterEvents.ticks.add('last days', (role, now) => {
  if (!role.player) return;
  for (const plan of eventPlans) {
    const end = endOf(plan, accountStartOf(role));
    if (!isRunning(plan, role) || dayOfEvent(plan, role, now) < plan.days || remindersOf(role).get(plan) === end)
      continue;
    remindersOf(role).set(plan, end);
    chatAboutLastDay({ coins: plan.coins });
  }
});
