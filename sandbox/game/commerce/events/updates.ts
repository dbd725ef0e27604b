import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { isExchangeOpen, isRunning } from './event-book.ts';
import { rewardClaimed, tabsWithRewards } from './shared.ts';

/** Milliseconds between two checks. */
const CHECK_INTERVAL_MS = 1000;

/** State of each event that the player was last sent, and the time of the last check. */
const lastSentTo = oneForEach((_role: Role) => ({ news: new Map<string, string>(), at: 0 }));

/**
 * Sends what the client can't know by itself: which events are running for the player, and where rewards can be
 * claimed.
 */
function sendChanges(role: Role): void {
  const { news } = lastSentTo(role);
  for (const plan of eventPlans) {
    const { name, opens, shared } = plan.feast;
    const states = shared
      ? tabsWithRewards(plan.feast, role)
      : opens
        ? [isRunning(plan, role), isExchangeOpen(plan, role)]
        : [];
    const text = `${states}`;
    if (!text || news.get(name) === text) continue;
    news.set(name, text);
    const [a, b, c, d] = states.map(Number);
    if (shared) role.player?.push(shared.lit, { intValue: a, intValue2: b, intValue3: c, intValue4: d });
    else if (opens) role.player?.push(opens, { it1: a, it2: b });
  }
}

characterEvents.becomesReady.add('news of feasts', (role) => {
  lastSentTo(role).news.clear();
  sendChanges(role);
});
rewardClaimed.add('news of feasts', sendChanges);
characterEvents.ticks.add('news of feasts', (role, now) => {
  const told = lastSentTo(role);
  if (!role.player || Math.abs(now - told.at) < CHECK_INTERVAL_MS) return;
  told.at = now;
  sendChanges(role);
});
