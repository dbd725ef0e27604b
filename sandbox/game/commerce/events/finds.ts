/*
 * Hands out event currency and tickets through two listeners on character events: one for opening
 * the last daily chest, one for killing a monster. Both first narrow the event plans to those that
 * run for the role and whose level the role has reached. Only the kill listener keeps state, a
 * kill count for each role that decides when currency drops and for which event.
 */
import { chests } from '../../../tables/daily.ts';
import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { LORD } from '../../../tables/monsters.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { dropItem } from '../../combat/rewards.ts';
import { bagsOf } from '../../items/bags.ts';
import { isRunning } from './event-book.ts';

/** One in this many monsters drops event currency. */
const KILLS_PER_FIND = 6;
const [FROM_LORD, FROM_BOSS] = [3, 5];

const killCountOf = oneForEach((_role: Role) => ({ count: 0 }));

/** Action for opening the last daily chest, which brings a ticket for each running event. */
const LAST_CHEST_OPENED = `opened daily chest ${chests.findLast(({ type }) => type === 1)!.id}`;
characterEvents.performsAction.add('tickets', (role, deed) => {
  if (deed !== LAST_CHEST_OPENED) return;
  const running = eventPlans.filter((plan) => plan.ticket && isRunning(plan, role) && role.record.lv >= plan.lv);
  bagsOf(role).change((draft) => {
    for (const { feast } of running) draft.earn(role, feast.ticket, 1);
  });
});

/** If several events are running, the currencies drop in turn. */
characterEvents.killsMonster.add('feasts', ({ monster, killers }) => {
  const isLord = monster.row.mainType === LORD;
  const isBoss = isLord && !!monster.region.keeper;
  for (const killer of killers) {
    const { role } = killer;
    const running = eventPlans.filter((plan) => !plan.isHidden && isRunning(plan, role) && role.record.lv >= plan.lv);
    if (!running.length) continue;
    const falls = killCountOf(role);
    // Kills count only while an event runs for the role, because the check above skips the others.
    falls.count++;
    // A lord drops at any count, but other monsters only at 6, 12, 18 and so on.
    if (!isLord && falls.count % KILLS_PER_FIND) continue;
    // With two events, kill 6 gives 6 / 6 % 2 = 1, the second event, and kill 12 gives 0, the
    // first. A lord at kill 7 rounds down to 1 as well.
    const { feast } = running[Math.floor(falls.count / KILLS_PER_FIND) % running.length]!;
    dropItem(monster, killer, feast.currency, isBoss ? FROM_BOSS : isLord ? FROM_LORD : 1);
  }
});
