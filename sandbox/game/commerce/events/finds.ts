import { chests } from '../../../tables/daily.ts';
import { plans } from '../../../tables/feasts/feasts.ts';
import { LORD } from '../../../tables/monsters.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { drop } from '../../combat/rewards.ts';
import { bagsOf } from '../../items/bags.ts';
import { isOn } from './feast-book.ts';

/** One monster in so many has something of a feast with it. */
const LUCK = 6;
const [FROM_LORD, FROM_BOSS] = [3, 5];

const fallsOf = oneForEach((_role: Role) => ({ count: 0 }));

/** Whoever has done all of a day's work may play everywhere once. */
const LAST = `opened daily chest ${chests.findLast(({ type }) => type === 1)!.id}`;
moments.does.add('tickets', (role, deed) => {
  if (deed !== LAST) return;
  const running = plans.filter((plan) => plan.ticket && isOn(plan, role) && role.record.lv >= plan.lv);
  bagsOf(role).change((draft) => {
    for (const { feast } of running) draft.earn(role, feast.ticket, 1);
  });
});

/** Feasts take turns. */
moments.strikesDown.add('feasts', ({ monster, killers }) => {
  const isLord = monster.row.mainType === LORD;
  const isBoss = isLord && !!monster.region.keeper;
  for (const killer of killers) {
    const { role } = killer;
    const running = plans.filter((plan) => !plan.isHidden && isOn(plan, role) && role.record.lv >= plan.lv);
    if (!running.length) continue;
    const falls = fallsOf(role);
    falls.count++;
    if (!isLord && falls.count % LUCK) continue;
    const { feast } = running[Math.floor(falls.count / LUCK) % running.length]!;
    drop(monster, killer, feast.currency, isBoss ? FROM_BOSS : isLord ? FROM_LORD : 1);
  }
});
