import { plans } from '../../../tables/feasts/feasts.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { isOn, isStallOpen } from './feast-book.ts';
import { claimed, litFor } from './shared.ts';

/** Milliseconds between two looks. */
const WATCH = 1000;

/** What he has heard of each feast, and when we have looked last. */
const toldTo = oneForEach((_role: Role) => ({ news: new Map<string, string>(), at: 0 }));

/** What his client can't know by itself: whether a feast is on for him, and what waits there. */
function tell(role: Role): void {
  const { news } = toldTo(role);
  for (const plan of plans) {
    const { name, opens, shared } = plan.feast;
    const states = shared ? litFor(plan.feast, role) : opens ? [isOn(plan, role), isStallOpen(plan, role)] : [];
    const text = `${states}`;
    if (!text || news.get(name) === text) continue;
    news.set(name, text);
    const [a, b, c, d] = states.map(Number);
    if (shared) role.player?.push(shared.lit, { intValue: a, intValue2: b, intValue3: c, intValue4: d });
    else if (opens) role.player?.push(opens, { it1: a, it2: b });
  }
}

moments.isReady.add('news of feasts', (role) => {
  toldTo(role).news.clear();
  tell(role);
});
claimed.add('news of feasts', tell);
moments.lives.add('news of feasts', (role, now) => {
  const told = toldTo(role);
  if (!role.player || Math.abs(now - told.at) < WATCH) return;
  told.at = now;
  tell(role);
});
