/*
 * Checks what three guests are told about a ride: Ava rides, Bram watches from the start, and Orla
 * enters once Ava is already riding. The parts build on each other, since the guests' lists of
 * messages grow from the refused request to the dismount.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { ENTRY, Guest, openWorld, pass } from '../testing/guest.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

test('riding is faster, and other players see it, also those who come later', async () => {
  const [ava, bram] = await Promise.all([Guest.enter('ava', ENTRY), Guest.enter('bram', ENTRY)]);
  await pass(0.2, ava, bram);
  // This request comes before `net_mountId` is set, so it is refused and Bram hears nothing of it.
  await ava.ask(MsgId.C2S_686);
  await ava.order(`attr,me,${NET_ATT.net_mountId},1001`);
  await pass(0.2, ava, bram);
  expect(bram.all(MsgId.S2C_686)).toEqual([]);

  await ava.ask(MsgId.C2S_686);
  const orla = await Guest.enter('orla', ENTRY);
  await pass(0.2, ava, bram, orla);
  const speeds = () =>
    bram
      .all(MsgId.S2C_11)
      .filter(({ id }) => id === ava.id)
      .flatMap(({ attrs }) => attrs.filter(({ key }) => Number(key) === NET_ATT.net_speed));
  for (const guest of [bram, orla]) expect(guest.all(MsgId.S2C_686)).toMatchObject([{ strs: [ava.id] }]);
  expect(orla.players()[ava.id]).toMatchObject({ mountId: '1001', speed: 37_500 });
  await ava.ask(MsgId.C2S_687);
  await pass(0.2, ava, bram);
  expect(bram.all(MsgId.S2C_687)).toMatchObject([{ strs: [ava.id] }]);
  // Up by the factor and back down: 25000 * 1.5 = 37500, then 37500 / 1.5 = 25000.
  expect(speeds().map(({ value }) => value)).toEqual(['37500', '25000']);
  for (const guest of [ava, bram, orla]) guest.leave();
});
