/*
 * Checks that an event's own dungeon opens only during the event, by moving the server time and
 * entering as a new character through the entrance that `dungeon.ts` has wrapped.
 */
import { afterAll, expect, test } from 'vitest';
import '../../../tables/dungeons/rows.ts';
import { halfYearPlan } from '../../../tables/feasts/half-year.ts';
import { beginOf, endOf } from '../../../tables/feasts/plan.ts';
import { newRole } from '../../characters/new-role.ts';
import { soloEntrances } from '../../dungeon/runs/requests.ts';
import { runOf } from '../../dungeon/runs/runs.ts';
import { setSvrTime } from '../../server/clock.ts';
import './dungeon.ts';

afterAll(() => setSvrTime(Date.now()));

// The end itself is already outside the event: one second earlier still opens.
test.each([
  ['before the event', beginOf(halfYearPlan) - 1000, false],
  ['on the last evening', endOf(halfYearPlan) - 1000, true],
  ['after the event', endOf(halfYearPlan), false],
])('an event’s own dungeon, %s', (_, ms, isOpen) => {
  setSvrTime(ms);
  const role = newRole({ serverId: 's1', name: 'Guest', race: 1, vocation: 1, lv: 12 });
  const enter = () => soloEntrances.get('f1006')!(role);
  if (isOpen) enter();
  else expect(enter).toThrow();
  // A refused entry must not leave a run behind.
  expect(runOf(role)?.place.name).toBe(isOpen ? 'The Long Table' : undefined);
});
