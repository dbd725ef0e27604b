/*
 * Takes one new character from all features locked to all gifts claimed, by sending requests and
 * GM commands to an opened world. Each digit in a status string belongs to one feature, in the
 * order of the answer: 1 is locked, 2 ready and 3 claimed. The steps build on each other, so later
 * strings still contain the earlier claims.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { Hero } from '../quests/testing/hero.ts';
import { openWorld, pass } from '../world/testing/guest.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const { C2S_1051, C2S_1052, S2C_1053 } = MsgId;
const NOT_READY = 10170;

test('the gift of an unlocked feature can be claimed once, and the last one ends the preview', async () => {
  const { guest, role } = await Hero.create('gmsoon', 1);
  const statuses = async () => {
    const { robotTask } = (await guest.ask(C2S_1051)).body as Answers[1051];
    return robotTask.map(({ status }) => status).join('');
  };
  const claim = async (str: string) => (await guest.ask(C2S_1052, { str })).code;
  const gold = () => role.netData.getNumber(NET_ATT.net_bind_money);

  expect([await statuses(), await claim('so_friend')]).toEqual(['11111111111', NOT_READY]);
  await guest.order('setlv,8');
  await pass(0.4, guest);
  expect(guest.all(S2C_1053).map(({ id }) => id)).toEqual(['so_friend', 'so_blacksmith', 'so_waiguan']);
  const before = gold();
  // The first claim uses the gift up, so the second is refused, and so_mail is still locked at
  // level 8.
  expect([await claim('so_friend'), await claim('so_friend'), await claim('so_mail')]).toEqual([
    0,
    NOT_READY,
    NOT_READY,
  ]);
  expect([gold() - before, await statuses()]).toEqual([300, '32111111121']);

  // Only the seventh digit goes from 1 to 2, while the level stays at 8.
  await guest.order('foretell,so_arena');
  expect(await statuses()).toBe('32111121121');

  await guest.order('setlv,30');
  const { robotTask } = (await guest.ask(C2S_1051)).body as Answers[1051];
  expect(role.extension.yuGaoIsOpen).toBe(1);
  for (const { id, status } of robotTask) if (status === 2) await claim(id);
  expect([await statuses(), role.extension.yuGaoIsOpen]).toEqual(['33333333333', 0]);
});
