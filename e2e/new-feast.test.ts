import { expect, test, vi } from 'vitest';
import { dotsOf, type TabKind, tabOf } from '../src/commerce/events/feast.ts';
import { goThrough } from './driver/feast-road.ts';
import { pass, play } from './driver/play.ts';

/** A feast that nobody knows, with a tab of every kind: what others have, under another name. */
async function describe() {
  const { aprilFools } = await import('../src/commerce/events/feasts/april-fools.ts');
  const { halfYear } = await import('../src/commerce/events/feasts/half-year.ts');
  const { labourDay } = await import('../src/commerce/events/feasts/labour-day.ts');
  const { spring } = await import('../src/commerce/events/feasts/spring.ts');
  const { treasure } = await import('../src/commerce/events/feasts/treasure.ts');
  const tabs = [
    ...aprilFools.tabs.filter(({ kind }) => kind !== 'packs'),
    tabOf(halfYear, 'packs')!,
    tabOf(labourDay, 'belt')!,
    tabOf(spring, 'board')!,
    tabOf(spring, 'beast')!,
    tabOf(treasure, 'chain')!,
  ];
  // So short that all of them are in sight.
  return { ...aprilFools, name: 'fair', title: 'Fair', tabs: tabs.map((tab, i) => ({ ...tab, text: `T${i}` })) };
}

// As files, so that one of them can be another.
vi.mock('virtual:client', () => import('../src/app/testing/client.ts'));
vi.mock('../src/commerce/events/feasts.ts', async () => {
  const feasts = [await describe()];
  return { feasts, allFeasts: feasts };
});
vi.mock('../sandbox/tables/feasts/plans.ts', async () => {
  const { aprilFoolsPlan } = await import('../sandbox/tables/feasts/april-fools.ts');
  return { plans: [{ ...aprilFoolsPlan, feast: await describe() }] };
});

test('another feast is a description: each of its tabs works, and no line of code knows its name', async () => {
  const patron = await play('account=patron&open', () => import('../src/app/testing/client.ts'));
  const fair = await describe();
  patron.order('feast,fair,begin');
  await pass(15);
  patron.order(`give,${fair.ticket},5`);
  await pass(3);
  const { lit } = patron.state().feasts.fair!;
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
  await pass(2);
  // One in eighteen.
  if (patron.texts().includes('Grand prize claimed!')) await patron.tap('btnCancel');
  else await confirm();
  await turnTo('beast');
  await patron.see('button_rank');
  await turnTo('fest');
  await patron.see('Monsters drop Golden Clovers');
  await patron.tap('btnClose');
  expect(patron.state().feasts.fair!.isOn).toBe(true);

  await goThrough(patron, fair);
});
