import { plans } from '../../../tables/feasts/feasts.ts';
import { LORD } from '../../../tables/monsters.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { drop } from '../../combat/rewards.ts';
import { isOn } from './feast-book.ts';

/** One monster in so many has something of a feast with it. */
const LUCK = 6;
const [FROM_LORD, FROM_BOSS] = [3, 5];

const fallsOf = oneForEach((_role: Role) => ({ count: 0 }));

/** Feasts take turns. */
moments.strikesDown.add('feasts', ({ monster, killers }) => {
  const running = plans.filter(isOn);
  if (!running.length) return;
  const isLord = monster.row.mainType === LORD;
  const isBoss = isLord && !!monster.region.keeper;
  for (const killer of killers) {
    const falls = fallsOf(killer.role);
    falls.count++;
    if (!isLord && falls.count % LUCK) continue;
    const { feast, lv } = running[Math.floor(falls.count / LUCK) % running.length]!;
    if (killer.role.record.lv >= lv) drop(monster, killer, feast.currency, isBoss ? FROM_BOSS : isLord ? FROM_LORD : 1);
  }
});
