/*
 * Sets up the box hunt for each event plan that has a `boxes` tab. A draw pays and settles the
 * contents at once, and the boxes are then either emptied into the bag or kept shut for the role
 * until it opens them. While shut boxes wait, no further draw is possible. Whatever is still shut
 * or unclaimed goes out through `unclaimedRewards`.
 */
import { costOf, tabOf } from '../../../../../src/commerce/events/feast.ts';
import type { GradeRow, HuntSumRow } from '../../../../../src/commerce/events/hunts/tables.ts';
import { eventPlans } from '../../../../tables/feasts/feasts.ts';
import { tables } from '../../../../tables/tables.ts';
import { award } from '../../../characters/awards.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import type { InventoryDraft } from '../../../items/draft.ts';
import { on } from '../../../server/handlers.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { checkRunning, constantsIn, oneForEvent, unclaimedRewards } from '../event-book.ts';
import { DrawRewards } from './draw-rewards.ts';
import { checkCount, type DrawnBoxes, drawBoxes } from './draws.ts';

const STILL_SHUT = addReason(11721, 'Open the boxes you have first.');
const ALL_OPEN = addReason(11722, 'These boxes are open already.');

for (const plan of eventPlans) {
  const tab = tabOf(plan.feast, 'boxes');
  if (!tab) continue;
  const { name, constants } = plan.feast;
  const grades = tables.get(tab.grades) as readonly GradeRow[];
  // `closedBoxes` is undefined when no boxes wait. Otherwise it holds contents that are already
  // paid for.
  const huntOf = oneForEvent(plan, () => ({
    sums: new DrawRewards(tables.get(tab.sums) as readonly HuntSumRow[]),
    closedBoxes: undefined as DrawnBoxes | undefined,
  }));

  // `haul` can be passed separately because boxes just opened are no longer in `closedBoxes`. The
  // answer then still shows their number and quality, while `xunBaoState` is already 0.
  const describe = (role: Role, haul = huntOf(role).closedBoxes) => ({
    ...huntOf(role).sums.describe(),
    xunBaoState: Number(!!huntOf(role).closedBoxes),
    ...(haul && { baoXiangCount: haul.items.length, baoXiangQuality: haul.grade, xunBaoDouble: haul.times }),
  });
  const give = (draft: InventoryDraft, role: Role, { items }: DrawnBoxes) => {
    for (const { tempId, count } of items) draft.earn(role, tempId, count);
  };

  on(tab.state, ({ role }) => describe(role));

  on(tab.claim, (player, { str }) => {
    checkRunning(plan, player.role);
    huntOf(player.role).sums.claim(str, (item) => award(player, item));
    return describe(player.role);
  });

  on(tab.draw, ({ role }, { it1: count, it2: opensAtOnce }) => {
    checkRunning(plan, role);
    checkCount(count);
    const hunt = huntOf(role);
    if (hunt.closedBoxes) refuse(STILL_SHUT);
    const haul = drawBoxes(grades, count);
    // Payment and contents share one bag change. If it fails, the haul is dropped, since the total
    // and `closedBoxes` are only set afterwards.
    bagsOf(role).change((draft) => {
      draft.spend(role, ...costOf(plan.feast, constantsIn(constants), count));
      if (opensAtOnce) give(draft, role, haul);
    });
    hunt.sums.draws += count;
    if (!opensAtOnce) hunt.closedBoxes = haul;
    // Shut boxes reveal their number, quality and multiplier, but not their items.
    return { ...describe(role, haul), items: opensAtOnce ? haul.items : [] };
  });

  // Changes nothing: it shows the waiting boxes again, or refuses if there are none.
  on(tab.goOn, ({ role }) => {
    checkRunning(plan, role);
    if (!huntOf(role).closedBoxes) refuse(ALL_OPEN);
    return describe(role);
  });

  /** Opens all boxes at once. */
  on(tab.open, ({ role }) => {
    checkRunning(plan, role);
    const hunt = huntOf(role);
    const haul = hunt.closedBoxes ?? refuse(ALL_OPEN);
    bagsOf(role).change((draft) => give(draft, role, haul));
    // Cleared only after the items are in the bag, so a failed change leaves the boxes to be
    // opened again.
    hunt.closedBoxes = undefined;
    return { ...describe(role, haul), items: haul.items };
  });

  unclaimedRewards.add(`boxes ${name}`, (which, role) => {
    if (which !== plan) return [];
    const { sums, closedBoxes: shut } = huntOf(role);
    // Emptied before the items are returned, so that a second call can't give them again.
    huntOf(role).closedBoxes = undefined;
    return [...sums.takeAll(), ...(shut?.items ?? []).map(({ tempId, count }) => [tempId, count])];
  });
}
