/*
 * Clears the first boss of a dungeon twice and claims the reward in between, to check that it is
 * paid a single time. The states come from the newest message pushed to the guest, the money from
 * the server's own record.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { bossId } from '../../../tables/dungeons/all-dungeons.ts';
import { players } from '../../server/player.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';

const MILL = 'f1002';
const [first, second] = [bossId('1002', 1), bossId('1002', 2)];

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

test('the first victory over a boss is rewarded once', async () => {
  const guest = await Guest.enter('ava', ENTRY);
  const { role } = [...players].find((player) => player.role.id === guest.id)!;
  const purse = () => role.netData.getNumber(NET_ATT.net_bind_money);
  const known = () =>
    guest
      .all(MsgId.S2C_323)
      .at(-1)
      ?.bossInfo.map(({ firstKill }) => firstKill);
  const claim = async (boss: string) => (await guest.ask(MsgId.C2S_324, { str1: MILL, str2: boss })).code;
  await guest.order('setlv,20');
  await guest.ask(MsgId.C2S_209, { str: MILL });
  await pass(0.4, guest);
  await guest.order('clear,1');
  await pass(0.4, guest);
  expect(known()).toEqual([1, 0, 0]);
  const before = purse();
  // These are sent together and handled in order: the first claim pays, its repeat comes too late,
  // and the last two name bosses without a recorded victory here.
  expect(await Promise.all([claim(first), claim(first), claim(second), claim('20101')])).toEqual([
    0, 11191, 11190, 11190,
  ]);
  expect([purse() - before, known()]).toEqual([400, [2, 0, 0]]);
  // A second victory changes nothing.
  await guest.ask(MsgId.C2S_214, { str: MILL });
  await guest.ask(MsgId.C2S_209, { str: MILL });
  await pass(0.4, guest);
  await guest.order('clear,1');
  await pass(0.4, guest);
  // The new kill finds state 2 and not 0, so it doesn't open the reward again.
  expect([await claim(first), known()]).toEqual([11191, [2, 0, 0]]);
  guest.leave();
});
