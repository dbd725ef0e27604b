/*
 * Plays guests in an opened world and checks how listeners are called: in which order over a
 * visit, and what happens when one throws. Time moves on only as far as a test passes it, so
 * waiting for a minute is quick. Listeners stay registered after a test, which is why they filter
 * or record by the character's id.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { MsgId } from '../../../src/net/message-proto.ts';
import { Monster } from '../world/beings/monsters.ts';
import { regionOf } from '../world/region.ts';
import { ENTRY, Guest, MAP, openWorld, pass } from '../world/testing/guest.ts';
import { characterEvents } from './events.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => {
  // The test has caused these errors on purpose.
  vi.mocked(console.error).mockReset();
  // Returning the promise makes the test runner wait until the world is closed.
  return close();
});

test('listeners hear that a character enters, is ready, leaves, and is away for a minute', async () => {
  const told: string[] = [];
  const events = {
    enters: characterEvents.enters,
    ready: characterEvents.becomesReady,
    leaves: characterEvents.leaves,
    away: characterEvents.staysAway,
  };
  // One record for all four events shows their order as well as their number.
  for (const [name, listeners] of Object.entries(events))
    listeners.add('witness', ({ id }) => told.push(`${id} ${name}`));
  const orla = await Guest.enter('orla', ENTRY);
  await orla.ask(MsgId.C2S_7);
  await pass(1, orla);
  orla.leave();
  // The departure isn't told at once, so time advances in small steps until it is. Only then does
  // the count towards the minute begin.
  await vi.waitFor(async () => {
    await pass(0.2);
    expect(told).toContain(`${orla.id} leaves`);
  });
  // 59 seconds are too few and two more pass the limit of 60, with some room for the small steps
  // above.
  await pass(59);
  expect(told).not.toContain(`${orla.id} away`);
  await pass(2);
  // The exact comparison also fails if an event is told twice or out of order.
  expect(told).toEqual(Object.keys(events).map((name) => `${orla.id} ${name}`));
});

test('an error in one listener is reported by name, and doesn’t stop the others', async () => {
  const report = vi.spyOn(console, 'error').mockReturnValue();
  const fail = () => {
    throw new Error('a mistake');
  };
  const ava = await Guest.enter('ava', ENTRY);
  await pass(0.2, ava);
  const lived = new Set<string>();
  // Throws for ava alone. The other listener must still hear of her, and bram's ticks must go on.
  characterEvents.ticks.add('clumsy', ({ id }) => id === ava.id && fail());
  characterEvents.ticks.add('careful', ({ id }) => lived.add(id));
  const [broken, ...others] = [...regionOf(MAP).beings].filter((being) => being instanceof Monster);
  // One monster fails both when it moves and when it is described. This is set up before bram
  // enters, so that his view of the world has to be put together despite it.
  for (const deed of ['update', 'describe'] as const) vi.spyOn(broken!, deed).mockImplementation(fail);

  const bram = await Guest.enter('bram', ENTRY);
  await pass(30, ava, bram);
  expect(lived).toEqual(new Set([ava.id, bram.id]));
  const seen = new Set(bram.creatures().map(({ id }) => id));
  const walking = new Set(bram.all(MsgId.S2C_13).map(({ id }) => id));
  // Other monsters must be both visible to bram and moving, which shows that the broken one holds
  // up neither.
  expect(others.filter(({ id }) => seen.has(id) && walking.has(id)).length).toBeGreaterThan(3);
  // The errors repeat with each tick, so a set reduces them to their sources. Equality also rules
  // out reports from anywhere else.
  expect(new Set(report.mock.calls.map(([where]) => where))).toEqual(new Set(['clumsy:', `Monster ${broken!.id}:`]));
  for (const guest of [ava, bram]) guest.leave();
});
