import { costOf, tabOf } from '../../../../../src/commerce/events/feast.ts';
import type { GradeRow, HuntSumRow } from '../../../../../src/commerce/events/hunts/tables.ts';
import { plans } from '../../../../tables/feasts/feasts.ts';
import { tables } from '../../../../tables/tables.ts';
import { award } from '../../../characters/awards.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import type { Draft } from '../../../items/draft.ts';
import { on } from '../../../server/handlers.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { checkOn, constantsIn, dues, oneAtFeast } from '../feast-book.ts';
import { checkCount, drawBoxes, type Haul } from './draws.ts';
import { Sums } from './sums.ts';

const STILL_SHUT = addReason(11721, 'Open the boxes you have first.');
const ALL_OPEN = addReason(11722, 'These boxes are open already.');

for (const plan of plans) {
  const tab = tabOf(plan.feast, 'boxes');
  if (!tab) continue;
  const { name, constants } = plan.feast;
  const grades = tables.get(tab.grades) as readonly GradeRow[];
  const huntOf = oneAtFeast(plan, () => ({
    sums: new Sums(tables.get(tab.sums) as readonly HuntSumRow[]),
    shut: undefined as Haul | undefined,
  }));

  const describe = (role: Role, haul = huntOf(role).shut) => ({
    ...huntOf(role).sums.describe(),
    xunBaoState: Number(!!huntOf(role).shut),
    ...(haul && { baoXiangCount: haul.items.length, baoXiangQuality: haul.grade, xunBaoDouble: haul.times }),
  });
  const give = (draft: Draft, role: Role, { items }: Haul) => {
    for (const { tempId, count } of items) draft.earn(role, tempId, count);
  };

  on(tab.state, ({ role }) => describe(role));

  on(tab.claim, (player, { str }) => {
    checkOn(plan, player.role);
    huntOf(player.role).sums.claim(str, (item) => award(player, item));
    return describe(player.role);
  });

  on(tab.draw, ({ role }, { it1: count, it2: opensAtOnce }) => {
    checkOn(plan, role);
    checkCount(count);
    const hunt = huntOf(role);
    if (hunt.shut) refuse(STILL_SHUT);
    const haul = drawBoxes(grades, count);
    bagsOf(role).change((draft) => {
      draft.spend(role, ...costOf(plan.feast, constantsIn(constants), count));
      if (opensAtOnce) give(draft, role, haul);
    });
    hunt.sums.draws += count;
    if (!opensAtOnce) hunt.shut = haul;
    return { ...describe(role, haul), items: opensAtOnce ? haul.items : [] };
  });

  on(tab.goOn, ({ role }) => {
    checkOn(plan, role);
    if (!huntOf(role).shut) refuse(ALL_OPEN);
    return describe(role);
  });

  /** All of them at once. */
  on(tab.open, ({ role }) => {
    checkOn(plan, role);
    const hunt = huntOf(role);
    const haul = hunt.shut ?? refuse(ALL_OPEN);
    bagsOf(role).change((draft) => give(draft, role, haul));
    hunt.shut = undefined;
    return { ...describe(role, haul), items: haul.items };
  });

  dues.add(`boxes ${name}`, (which, role) => {
    if (which !== plan) return [];
    const { sums, shut } = huntOf(role);
    huntOf(role).shut = undefined;
    return [...sums.takeAll(), ...(shut?.items ?? []).map(({ tempId, count }) => [tempId, count])];
  });
}
