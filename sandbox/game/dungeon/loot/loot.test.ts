/*
 * Plays the sharing of loot through guests connected to an opened world, and checks the messages
 * they receive. The first two tests start it with the `loot` command, one for bids and one for
 * rolls; the third clears bosses in the realm. Time moves on through `pass`, so each wait must
 * cover the delays of the distribution before the next check.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { issueToken } from '../../login/accounts.ts';
import { players } from '../../server/player.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { soloParty, startFreeRun } from '../runs/runs.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const playerOf = ({ id }: Guest) => [...players].find(({ role }) => role.id === id)!;
const bid = (guest: Guest, num: number) => guest.ask(MsgId.C2S_203, { currIndex: 0, itemIndex: 0, num });

test('a bid stays valid during a lost connection, and leaving the map refunds it', async () => {
  const before = await Guest.enter('ava', ENTRY);
  const { role } = playerOf(before);
  const money = () => role.netData.getNumber(NET_ATT.net_money);
  const purse = money();
  await before.order('loot,gold');
  await pass(0.4, before);
  // One player and four strangers with one group for every two members: 5 / 2, rounded up, makes
  // three groups.
  expect(before.all(MsgId.S2C_202)).toMatchObject([{ type: 1, curIndex: 0, msg: [{ status: 1 }, {}, {}] }]);
  // The first piece costs 0 diamonds, so the bid of 1000 is all that is taken, and it is taken at
  // once.
  expect([(await bid(before, 1000)).code, money()]).toEqual([0, purse - 1000]);

  before.leave();
  // The old connection must be gone before the same character logs in again.
  await vi.waitFor(() => expect(role.player && players.has(role.player)).toBeFalsy());
  const after = await Guest.connect();
  await after.ask(MsgId.C2S_35, { accountId: 'ava', token: issueToken('ava'), roleId: role.id });
  await pass(0.4, after);
  const list = after.all(MsgId.S2C_202)[0]!;
  const own = list.msg[0]!.item[0]!.playerBid.find(({ playerMsg }) => playerMsg!.id === role.id);
  expect([list.refreshPanel, own?.bidNum]).toEqual([1, 1000]);

  // The distribution remembers the map on which it began. Its next update sees another map,
  // refunds the bid and pushes S2C_212 once; after that the character belongs to no distribution,
  // so the bid below is refused.
  await after.order('map,m1002');
  await pass(0.4, after);
  expect([money(), after.all(MsgId.S2C_212).length]).toEqual([purse, 1]);
  expect((await bid(after, 10)).code).not.toBe(0);
  after.leave();
});

test('at the end all players see who has got what', async () => {
  const ava = await Guest.enter('ava', ENTRY);
  await ava.order('loot,roll');
  // Strangers choose 1.5 to 6 seconds after a group opens, and the next group follows 2 seconds
  // after the decision. `num: 0` means need.
  for (let i = 0; i < 3; i++) {
    await pass(1, ava);
    await ava.ask(MsgId.C2S_203, { currIndex: i, itemIndex: 0, num: 0 });
    await pass(12, ava);
  }
  const [end] = ava.all(MsgId.S2C_213);
  expect(ava.all(MsgId.S2C_206)).toHaveLength(3);
  expect([end?.reward.length, end?.reward.flatMap(({ items }) => items).length]).toEqual([5, 3]);
  ava.leave();
});

test('in the realm there are no chests: loot is shared out at once, one boss after the other', async () => {
  const guests = await Promise.all(['ava', 'bram'].map((account) => Guest.enter(account, ENTRY)));
  const roles = guests.map((guest) => playerOf(guest).role);
  startFreeRun({ ...soloParty(roles[0]!, 'f3001'), players: roles });
  await pass(0.4, ...guests);
  await guests[0]!.order('clear,3');
  // Nobody chooses, so each boss's group stays open for its full 30 seconds, plus a pause of 2:
  // about 96 seconds for three bosses.
  await pass(150, ...guests);
  const shares = guests[1]!.all(MsgId.S2C_213);
  expect(shares.map(({ reward }) => reward.flatMap(({ items }) => items).length)).toEqual([2, 2, 2]);
  for (const guest of guests) guest.leave();
});
