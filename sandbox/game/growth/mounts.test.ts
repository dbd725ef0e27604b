/*
 * Exercises mounts and the shared stable through guests who send real requests to one open world,
 * which both tests use. The first test follows a mount from its item to ownership, display and the
 * payout for a spare; the second raises the stable and then logs in with the account's other
 * character. Results are checked both in the answers and pushed messages and directly in the role
 * data on the server.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { mounts, stableLevels } from '../../tables/mounts.ts';
import type { Role } from '../characters/role.ts';
import { bagsOf } from '../items/bags.ts';
import { accounts, issueToken } from '../login/accounts.ts';
import { ENTRY, Guest, openWorld, pass } from '../world/testing/guest.ts';

const [unicorn, wolf] = [mounts.get('1001')!, mounts.get('1006')!];
const { net_maxHp, net_lv, net_mountId, net_bind_money, net_bind_gold } = NET_ATT;
const HIDE = 'I0030002';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const roleOf = (account: string): Role => accounts.get(account)!.player!.role;
const read = (role: Role, key: number) => role.netData.getNumber(key);
const ownMounts = async (guest: Guest) => ((await guest.ask(MsgId.C2S_684)).body as Answers[684]).list;

test('a mount is paid for once, only one is shown, and other players see it', async () => {
  const [ava, bram] = await Promise.all([Guest.enter('ava', ENTRY), Guest.enter('bram', ENTRY)]);
  await pass(0.2, ava, bram);
  const role = roleOf('ava');
  const health = read(role, net_maxHp);
  // With an intValue of 1 the mount is shown, with 0 it is hidden.
  const show = (strValue: string, intValue: number) => ava.ask(MsgId.C2S_683, { strValue, intValue });
  expect((await ava.ask(MsgId.C2S_685, { str: unicorn.tempId })).code).not.toBe(0);
  expect((await show(unicorn.id, 1)).code).not.toBe(0);

  // Two items of each kind leave one spare after the purchase. The refused second purchase must
  // not take that spare, so the count stays at 1.
  for (const { tempId } of [unicorn, wolf]) await ava.order(`give,${tempId},2`);
  for (const { tempId } of [unicorn, wolf]) expect((await ava.ask(MsgId.C2S_685, { str: tempId })).code).toBe(0);
  expect((await ava.ask(MsgId.C2S_685, { str: unicorn.tempId })).code).not.toBe(0);
  expect(bagsOf(role).count(unicorn.tempId)).toBe(1);
  expect(await ownMounts(ava)).toEqual([unicorn.id, wolf.id]);
  expect(read(role, net_maxHp)).toBe(health + unicorn.zuoQiAttrsPars[1]! + wolf.zuoQiAttrsPars[1]!);

  await show(unicorn.id, 1);
  await show(wolf.id, 1);
  // Hiding the unicorn has no effect here, because the wolf has already taken its place.
  await show(unicorn.id, 0);
  await ava.ask(MsgId.C2S_686);
  await pass(0.2, ava, bram);
  expect(read(role, net_mountId)).toBe(Number(wolf.id));
  // Bram may have received several updates about Ava, so only the last value of the mount
  // attribute counts.
  const seen = bram.all(MsgId.S2C_11).flatMap(({ id, attrs }) => (id === ava.id ? attrs : []));
  expect(seen.findLast(({ key }) => Number(key) === net_mountId)?.value).toBe(wolf.id);
  expect(bram.all(MsgId.S2C_686)).toMatchObject([{ strs: [ava.id] }]);

  // A second mount of the same kind is turned into money.
  const before = read(role, net_bind_gold);
  const { uuid } = bagsOf(role)
    .slotsOf(1)
    .find((item) => item?.tempId === wolf.tempId)!;
  await ava.ask(MsgId.C2S_6, { tid: wolf.tempId, count: 1, uuid, indexNum: 0 });
  expect(read(role, net_bind_gold)).toBe(before + wolf.zuoQiRepGet[1]!);
  for (const guest of [ava, bram]) guest.leave();
});

test('a higher stable level makes all characters of the account stronger', async () => {
  const first = await Guest.enter('two', ENTRY);
  const role = roleOf('two');
  // The account needs a second character on the same server. He is not in play, which shows that
  // the upgrade reaches him too.
  const [, other] = accounts.get('two')!.roles.get(role.serverId)!;
  const { playerLv, costCurrency, costItem, magicsPars } = stableLevels.get(2)!;
  const health = read(other!, net_maxHp);
  const raise = async () => (await first.ask(MsgId.C2S_681)).code;

  const become = (key: number, value: number) => role.setAttributes([{ key: `${key}`, value: `${value}` }]);
  // Each attempt lacks exactly one thing: first one level, then one coin. The hides must survive
  // both refusals.
  become(net_lv, playerLv - 1);
  become(net_bind_money, Number(costCurrency[1]) - 1);
  bagsOf(role).give(HIDE, Number(costItem[1]));
  expect(await raise()).not.toBe(0);
  become(net_lv, playerLv);
  expect(await raise()).not.toBe(0);
  expect(bagsOf(role).count(HIDE)).toBe(Number(costItem[1]));
  become(net_bind_money, Number(costCurrency[1]));
  expect(await raise()).toBe(0);
  // The character had exactly the price, so nothing is left of either part.
  expect([bagsOf(role).count(HIDE), read(role, net_bind_money)]).toEqual([0, 0]);
  expect(read(other!, net_maxHp)).toBe(health + magicsPars[1]!);

  bagsOf(role).give(wolf.tempId);
  await first.ask(MsgId.C2S_685, { str: wolf.tempId });
  // The first session ends before the same account returns with its other character.
  first.leave();
  const second = await Guest.connect();
  await second.ask(MsgId.C2S_1, { accountId: 'two', token: issueToken('two') });
  await second.ask(MsgId.C2S_3, { str: other!.id });
  // Ownership belongs to the account, but the mount on display belongs to a single character.
  expect(await ownMounts(second)).toEqual([wolf.id]);
  expect(read(other!, net_mountId)).toBe(0);
  second.leave();
});
