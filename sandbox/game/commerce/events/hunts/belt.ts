/*
 * Sets up the belt hunt for each event plan that has a `belt` tab, with one handler for its state
 * and one for draws and claims. Each role has one pair of objects per event: the total of draws
 * with its rewards, and the progress towards the premium vault. Both handlers answer with the two
 * descriptions merged, and rewards left over are handed out through `unclaimedRewards`.
 */
import { costOf, tabOf } from '../../../../../src/commerce/events/feast.ts';
import type { HuntSumRow, JackpotRow, RoundRow } from '../../../../../src/commerce/events/hunts/tables.ts';
import { eventPlans } from '../../../../tables/feasts/feasts.ts';
import { tables } from '../../../../tables/tables.ts';
import { award } from '../../../characters/awards.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { on } from '../../../server/handlers.ts';
import { checkRunning, constantsIn, oneForEvent, unclaimedRewards } from '../event-book.ts';
import { DrawRewards } from './draw-rewards.ts';
import { checkCount, VaultProgress } from './draws.ts';

for (const plan of eventPlans) {
  const tab = tabOf(plan.feast, 'belt');
  if (!tab) continue;
  const { name, constants } = plan.feast;
  const rows = tables.get(tab.sums) as readonly HuntSumRow[];
  const huntOf = oneForEvent(plan, () => ({
    sums: new DrawRewards(rows),
    belt: new VaultProgress(
      tables.get(tab.rounds) as readonly RoundRow[],
      tables.get(tab.prizes) as readonly JackpotRow[],
    ),
  }));
  const describe = (role: Role) => ({ ...huntOf(role).belt.describe(), ...huntOf(role).sums.describe() });

  on(tab.state, ({ role }) => describe(role));

  /** Draws prizes. A negative number claims a reward for the sum of all draws instead. */
  on(tab.draw, (player, { it: count }) => {
    const { role } = player;
    checkRunning(plan, role);
    const { sums, belt } = huntOf(role);
    if (count < 0) {
      // The number counts rows from 1: -1 claims `rows[0]` and -3 claims `rows[2]`. A number past
      // the last row finds none, and `claim` refuses.
      sums.claim(rows[-count - 1]?.id ?? '', (item) => award(player, item));
      return describe(role);
    }
    checkCount(count);
    let items: ReturnType<VaultProgress['drawAll']> = [];
    // Payment comes before the draw, so that a refused payment leaves the vault progress as it
    // was.
    bagsOf(role).change((draft) => {
      draft.spend(role, ...costOf(plan.feast, constantsIn(constants), count));
      items = belt.drawAll(count);
      for (const { tempId, count: many } of items) draft.earn(role, tempId, many);
    });
    // Stands after the bag change, so a draw that couldn't be paid doesn't count towards the
    // rewards.
    sums.draws += count;
    return { ...describe(role), items };
  });

  unclaimedRewards.add(`belt ${name}`, (which, role) => (which === plan ? huntOf(role).sums.takeAll() : []));
}
