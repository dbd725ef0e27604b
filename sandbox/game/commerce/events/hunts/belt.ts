import { costOf, tabOf } from '../../../../../src/commerce/events/feast.ts';
import type { HuntSumRow, JackpotRow, RoundRow } from '../../../../../src/commerce/events/hunts/tables.ts';
import { plans } from '../../../../tables/feasts/feasts.ts';
import { tables } from '../../../../tables/tables.ts';
import { award } from '../../../characters/awards.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { on } from '../../../server/handlers.ts';
import { checkOn, constantsIn, dues, oneAtFeast } from '../feast-book.ts';
import { Belt, checkCount } from './draws.ts';
import { Sums } from './sums.ts';

for (const plan of plans) {
  const tab = tabOf(plan.feast, 'belt');
  if (!tab) continue;
  const { name, constants } = plan.feast;
  const rows = tables.get(tab.sums) as readonly HuntSumRow[];
  const huntOf = oneAtFeast(plan, () => ({
    sums: new Sums(rows),
    belt: new Belt(tables.get(tab.rounds) as readonly RoundRow[], tables.get(tab.prizes) as readonly JackpotRow[]),
  }));
  const describe = (role: Role) => ({ ...huntOf(role).belt.describe(), ...huntOf(role).sums.describe() });

  on(tab.state, ({ role }) => describe(role));

  /** Below 0 it claims what the draws have brought. */
  on(tab.draw, (player, { it: count }) => {
    const { role } = player;
    checkOn(plan, role);
    const { sums, belt } = huntOf(role);
    if (count < 0) {
      sums.claim(rows[-count - 1]?.id ?? '', (item) => award(player, item));
      return describe(role);
    }
    checkCount(count);
    let items: ReturnType<Belt['drawAll']> = [];
    bagsOf(role).change((draft) => {
      draft.spend(role, ...costOf(plan.feast, constantsIn(constants), count));
      items = belt.drawAll(count);
      for (const { tempId, count: many } of items) draft.earn(role, tempId, many);
    });
    sums.draws += count;
    return { ...describe(role), items };
  });

  dues.add(`belt ${name}`, (which, role) => (which === plan ? huntOf(role).sums.takeAll() : []));
}
