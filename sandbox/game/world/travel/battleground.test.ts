/*
 * Checks with three clients in one world that a captured flag is announced on the battleground's
 * map only.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { ENTRY, Guest, openWorld, pass } from '../testing/guest.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
}, 30_000);
afterAll(() => close());

test('all who are on the battleground hear of a flag, and nobody else', async () => {
  const [ava, bram, orla] = await Promise.all([
    Guest.enter('ava', ENTRY),
    Guest.enter('bram', ENTRY),
    Guest.enter('orla', ENTRY),
  ]);
  // Orla stays on the entry map, so her empty list shows that the news is bound to the map.
  for (const guest of [ava, bram]) await guest.order('map,fmxzc1001,30,27');
  await pass(0.2);
  await ava.order('flag,Cj50050115,2');
  // No time passes here, but both clients wait for an answer, so news sent before it has arrived.
  await pass(0, bram, orla);
  expect(bram.all(MsgId.S2C_1144)).toMatchObject([{ type: 3, tempId: 'Cj50050115', team: 2 }]);
  expect(orla.all(MsgId.S2C_1144)).toEqual([]);
  for (const guest of [ava, bram, orla]) guest.leave();
});
