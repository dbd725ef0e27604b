/*
 * Checks looks from the outside, with two guests in one world: Ava changes her looks, and Bram
 * sees what nearby players are sent. The world and both guests are shared by all tests, and a test
 * may replace Ava's connection or leave looks behind, so the order of the tests matters.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { WaiGuanStatus, WaiGuanType } from '../../../src/growth/looks/look-rules.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import type { RefusalRow } from '../../../src/net/refusals.ts';
import { INK } from '../../tables/looks.ts';
import { tables } from '../../tables/tables.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../world/testing/guest.ts';

const { TouXiang, ChengHao, Skin } = WaiGuanType;
const { Unlocked, Using, NoUsing } = WaiGuanStatus;

let close: () => Promise<void>;
let ava: Guest;
let bram: Guest;
// Both enter at the same place, so that Bram is among those who can see Ava.
beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('ava', ENTRY);
  bram = await Guest.enter('bram', ENTRY);
  await pass(0.4, ava, bram);
});
afterAll(() => close());

/** Ids of looks for Ava, a sylvan hunter. */
const [SAILOR, BODY, HERMIT, HOUR, HIDDEN] = ['322', '1025', '201', '3', '10'];
const ask = (id: 521 | 522 | 523 | 525, intValue: number, strValue: string) => ava.ask(id, { intValue, strValue });
/**
 * Turns the code of an answer into the text that players read. A code without a row gives
 * undefined, so a request that is wrongly accepted fails the comparison.
 */
const reasonOf = ({ code }: { code: number }) =>
  (tables.get(DataFileName.ErrorData) as readonly RefusalRow[]).find(({ id }) => id === `${code}`)?.desc;

/**
 * Each change sends the whole list of its type again, so only the newest one counts.
 */
const told = (type: number) => ava.all(MsgId.S2C_524).findLast((looks) => looks.type === type)!.waiGuan;
const look = (type: number, id: string) => told(type).find((one) => one.id === id)!;
/** Value of an attribute in the last message that contains the attribute. */
const attribute = (key: number): number =>
  Number(
    ava
      .all(MsgId.S2C_11)
      .flatMap(({ attrs }) => attrs)
      .findLast((attr) => Number(attr.key) === key)?.value,
  );

// Each case has the expected reason, the GM commands that prepare it, and the request. Ava wears
// BODY from the start, yet no item unlocks it, and that is checked before ownership; hence the
// same reason as for an unknown look. Level 9 is cut to the highest that title 4 has.
test.each<[string, orders: string[], ask: () => Promise<{ code: number }>]>([
  ['Nobody has ever seen such a look.', [], () => ask(521, Skin, '321')],
  ['Nobody has ever seen such a look.', [], () => ask(521, Skin, BODY)],
  ['You do not have enough of it.', [], () => ask(521, TouXiang, HERMIT)],
  ['Unlock this look first.', [], () => ask(522, TouXiang, HERMIT)],
  ['Unlock this look first.', [], () => ask(525, TouXiang, HERMIT)],
  ['You already have this look.', ['title,4,1'], () => ask(521, ChengHao, '4')],
  ['It can not get any finer.', ['title,4,9'], () => ask(525, ChengHao, '4')],
  ['Come back to life before you change.', ['skin,2,1', 'die'], () => ask(522, Skin, SAILOR)],
])('%s', async (reason, orders, ask) => {
  for (const order of orders) await ava.order(order);
  expect(reasonOf(await ask())).toBe(reason);
  // The last case kills Ava, and the dead can not change outfits in the tests that follow.
  await ava.order('relive');
});

test('a look is unlocked with its item, raised with ink, and makes the character stronger', async () => {
  await ava.order('give,I0051101,1');
  await ava.order(`give,${INK},2`);
  await pass(0.4, ava);
  const before = attribute(NET_ATT.net_zhanli);
  expect((await ask(521, TouXiang, HERMIT)).code).toBe(0);
  const unlocked = attribute(NET_ATT.net_zhanli);
  await ask(525, TouXiang, HERMIT);
  // Unlocking and raising do not put the avatar on.
  expect(look(TouXiang, HERMIT)).toMatchObject({ status: Unlocked, lv: 2 });
  // Both numbers are measured from the power before unlocking, so the raise itself adds 12.
  expect([unlocked, attribute(NET_ATT.net_zhanli)].map((power) => power - before)).toEqual([120, 132]);
});

test('other players and the character selection show a new look at once', async () => {
  // Outfit 2 is row 322 for Ava's race; with three stars others see it as 322_3.
  await ava.order('skin,2,3');
  await ava.order(`title,${HIDDEN},1`);
  await ask(522, Skin, SAILOR);
  await ask(522, ChengHao, HIDDEN);
  await bram.ask(MsgId.C2S_60);
  expect(bram.all(MsgId.S2C_34).at(-1)).toMatchObject({ id: ava.id, piFuId: `${SAILOR}_3`, chenghaoId: HIDDEN });

  const again = await Guest.connect();
  await again.logIn('ava');
  // The selection must show the outfit before the character enters the world.
  expect(again.all(MsgId.S2C_1)[0]!.players[0]!.piFuId).toBe(`${SAILOR}_3`);
  await again.order(`map,m1001,${ENTRY.x},${ENTRY.y}`);
  await again.ask(MsgId.C2S_23);
  const { waiGuans } = again.all(MsgId.S2C_4)[0] as Answers[4];
  expect(waiGuans.map(({ waiGuan }) => waiGuan.length > 1)).toEqual([true, true, true]);
  // The helpers read this variable on each call, so from here on they use the new connection.
  ava = again;

  await ask(523, Skin, SAILOR);
  // Taking off an outfit puts the default one back on.
  expect(look(Skin, BODY).status).toBe(Using);
});

test('a title for one hour is taken off when its time is up', async () => {
  await ava.order(`title,${HOUR},1`);
  await ask(522, ChengHao, HOUR);
  await pass(0.4, ava, bram);
  // One hour in milliseconds. The title ends only when the world goes on afterwards, as a tick has
  // to notice it.
  clock.now += 3_600_000;
  await pass(0.4, ava, bram);
  expect(look(ChengHao, HOUR).status).toBe(NoUsing);
  // Bram is told although Ava has sent no request.
  expect(bram.all(MsgId.S2C_34).at(-1)!.chenghaoId).toBe('');
});
