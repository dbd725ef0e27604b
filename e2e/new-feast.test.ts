/*
 * Replaces the event lists of both the client and the sandbox with one made-up event, and plays
 * it. `describeFair` builds the description; each mock and the test call it for themselves, so
 * they hold equal but separate objects. The test begins the event, compares the tabs that call the
 * player with the expected ones, plays the belt and the board, looks at two more tabs, and leaves
 * the event running for `playThroughEvent`.
 */
import { expect, test, vi } from 'vitest';
import { dotsOf, type TabKind, tabOf } from '../src/commerce/events/feast.ts';
import { pass, play } from './driver/play.ts';
import { playThroughEvent } from './driver/play-through-event.ts';

/** Describes a new seasonal event with a tab of every kind, taken from other events under new names. */
async function describeFair() {
  // Vitest moves `vi.mock` above the imports, and the factories below call this function while
  // modules are still loading, so it imports the descriptions itself.
  const { aprilFools } = await import('../src/commerce/events/feasts/april-fools.ts');
  const { halfYear } = await import('../src/commerce/events/feasts/half-year.ts');
  const { labourDay } = await import('../src/commerce/events/feasts/labour-day.ts');
  const { spring } = await import('../src/commerce/events/feasts/spring.ts');
  const { treasure } = await import('../src/commerce/events/feasts/treasure.ts');
  // The packs tab comes from `halfYear` in place of April Fools' own, so that this kind isn't
  // there twice. The order counts: it numbers the tab texts and decides the order in which the
  // test expects the tabs.
  const tabs = [
    ...aprilFools.tabs.filter(({ kind }) => kind !== 'packs'),
    tabOf(halfYear, 'packs')!,
    tabOf(labourDay, 'belt')!,
    tabOf(spring, 'board')!,
    tabOf(spring, 'beast')!,
    tabOf(treasure, 'chain')!,
  ];
  // Short tab names, so that all tabs fit on the screen.
  return { ...aprilFools, name: 'fair', title: 'Fair', tabs: tabs.map((tab, i) => ({ ...tab, text: `T${i}` })) };
}

// The client is loaded from its source, as modules of a finished bundle can't be mocked.
vi.mock('virtual:client', () => import('../src/app/testing/client.ts'));
// Both exports are the same list, so the fair is the only event whichever of them is read.
vi.mock('../src/commerce/events/feasts.ts', async () => {
  const feasts = [await describeFair()];
  return { feasts, allFeasts: feasts };
});
vi.mock('../sandbox/tables/feasts/plans.ts', async () => {
  const { aprilFoolsPlan } = await import('../sandbox/tables/feasts/april-fools.ts');
  return { eventPlans: [{ ...aprilFoolsPlan, feast: await describeFair() }] };
});

test('a new seasonal event needs nothing but a description: all of its tabs work', async () => {
  const patron = await play('account=patron&open', () => import('../src/app/testing/client.ts'));
  const fair = await describeFair();
  patron.order('feast,fair,begin');
  await pass(15);
  patron.order(`give,${fair.ticket},5`);
  await pass(3);
  const { lit } = patron.state().feasts.fair!;
  // One lit dot is enough for a tab to call. The result follows the order of the tabs, not that of
  // `lit`.
  const calling = fair.tabs.filter((tab) => dotsOf(tab).some((dot) => lit.includes(dot)));
  expect(calling.map(({ kind }) => kind)).toEqual(['sign', 'boxes', 'packs', 'belt', 'chain']);
  patron.open(fair.hub);
  const turnTo = (kind: TabKind) => patron.tap(tabOf(fair, kind)!.text);
  const confirm = async () => {
    await patron.tap('Confirm');
    await patron.gone('Congratulations');
  };

  await turnTo('belt');
  await patron.tap('button_one');
  await confirm();
  await turnTo('board');
  await patron.tap('button_add');
  await patron.tap('Quick Select');
  await patron.tap('btn1');
  await patron.tap('tile1/turn');
  // `texts` is read just once below, so the result of the draw needs time to appear first.
  await pass(2);
  // One draw in eighteen wins the grand prize, which ends the round.
  if (patron.texts().includes('Grand prize claimed!')) await patron.tap('btnCancel');
  else await confirm();
  await turnTo('beast');
  await patron.see('button_rank');
  await turnTo('fest');
  await patron.see('Monsters drop Golden Clovers');
  await patron.tap('btnClose');
  expect(patron.state().feasts.fair!.isOn).toBe(true);

  await playThroughEvent(patron, fair);
});
