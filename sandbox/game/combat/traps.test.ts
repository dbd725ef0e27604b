/*
 * Plays a snare from cast to disappearance in a world that is opened once for the file, and judges
 * it by the messages a guest receives. The waits matter, as the trap needs time to arm and stays
 * for a while after it has sprung.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { MsgId } from '../../../src/net/message-proto.ts';
import { playedCharacters } from '../world/played-characters.ts';
import { ENTRY, Guest, openWorld, pass } from '../world/testing/guest.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

test('a snare holds the first monster that steps into it, and disappears', async () => {
  const guest = await Guest.enter('ava', ENTRY);
  await guest.order('setlv,12');
  await pass(0.4, guest);
  const { code } = await guest.ask(MsgId.C2S_111, { skillId: '50004001', startSing: -1 });
  expect(code).toBe(0);
  await pass(0.4, guest);
  // The trap may be sent as a new one, or as one that was there when the player came.
  const [trap] = [...guest.all(MsgId.S2C_31), ...guest.all(MsgId.S2C_26)].flatMap(({ list }) => list);
  expect(trap).toMatchObject({ tempId: 'trap50004001', skillId: '50004001', ownerId: guest.id, ...ENTRY });

  await guest.order('monster,M100001,2');
  await pass(0.2, guest);
  const ava = [...playedCharacters.values()].find(({ id }) => id === guest.id)!;
  // Relies on the region listing its beings in the order of their arrival, which puts the two new
  // monsters last.
  const [first, second] = [...ava.region.beings].slice(-2);
  for (const monster of [first!, second!]) monster.standAt(ava.path.points[0]!);
  // Has to outlast the rest of ARMING_MS, before which the trap catches nobody.
  await pass(1.2, guest);
  const held = guest.all(MsgId.S2C_112).filter(({ buffs }) => buffs.some(({ tId }) => tId === 'snared'));
  expect(held.map(({ id }) => id)).toEqual([first!.id]);
  // Has to outlast ENDING_MS, after which a sprung trap leaves the region.
  await pass(1.2, guest);
  expect(guest.all(MsgId.S2C_21).flatMap(({ strs }) => strs)).toContain(trap!.id);
  guest.leave();
});
