/*
 * Plays a single guest through the training camp, first by paying for steps and then with GM
 * orders. The tests share one character, and the steps of the first test build on the crystals and
 * grades left by those before, so their order matters.
 */
import { expect, test } from 'vitest';
import { ITEM_ID } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import { bagsOf } from '../items/bags.ts';
import { rolesOf } from '../login/accounts.ts';
import { playAlone } from '../world/testing/alone.ts';

const { BlueCrystal, RedCrystal } = ITEM_ID;
const { guest, role } = await playAlone('smith');

const own = () => [BlueCrystal, RedCrystal].map((id) => bagsOf(role).count(id));
const reached = ({ extension }: Role) => Object.values(extension.xunLianYingInfo!);
const healthOf = ({ netData }: Role) => netData.getNumber(NET_ATT.net_maxHp);

/** Takes a training step. Returns the result and the crystals that are left. */
async function take(id: typeof MsgId.C2S_581 | typeof MsgId.C2S_582) {
  const { code, body } = await guest.ask(id);
  // The first value is the step reached, or false if the request was refused. The crystals beside
  // it show that a refusal costs nothing.
  return [code === 0 && (body as Answers[581]).it, ...own()];
}

test('training grades and classes cost crystals, and require the steps before them', async () => {
  bagsOf(role).give(BlueCrystal, 31);
  bagsOf(role).give(RedCrystal, 3);
  const { C2S_581, C2S_582 } = MsgId;
  // The first five grades cost 4, 5, 6, 7 and 8 blue crystals, which takes the 31 down to 1.
  expect(await take(C2S_581)).toEqual([1, 27, 3]);
  // The first class needs a higher grade than 1.
  expect(await take(C2S_582)).toEqual([false, 27, 3]);
  const steps = [await take(C2S_581), await take(C2S_581), await take(C2S_581)];
  expect(steps).toEqual([
    [2, 22, 3],
    [3, 16, 3],
    [4, 9, 3],
  ]);
  expect(await take(C2S_581)).toEqual([5, 1, 3]);
  bagsOf(role).give(BlueCrystal, 50);
  // The sixth grade needs a higher bonfire level.
  expect(await take(C2S_581)).toEqual([false, 51, 3]);
  // The first class costs 2 red crystals. The second costs 4, so the one that is left isn't enough
  // below, but 1 + 3 is.
  expect(await take(C2S_582)).toEqual([1, 51, 1]);
  await guest.order('grade,10');
  expect(await take(C2S_582)).toEqual([false, 51, 1]);
  bagsOf(role).give(RedCrystal, 3);
  expect(await take(C2S_582)).toEqual([2, 51, 0]);
  await guest.order('grade,all');
  expect(await take(C2S_581)).toEqual([false, 51, 0]);
});

test('all characters of the account share their training, also those created later', async () => {
  await guest.order('class,2');
  await guest.order('grade,7');
  // The second character is created after the orders, and must still start with grade 7 and class
  // 2.
  expect((await guest.ask(MsgId.C2S_2, { name: 'Anvil', race: 1, vocation: 2, yqm: '' })).code).toBe(0);
  const roles = rolesOf(role.player!.account!);
  expect(roles.map(reached)).toEqual([
    [7, 2],
    [7, 2],
  ]);
  const before = roles.map(healthOf);
  await guest.order('grade,9');
  // Grades 8 and 9 together add 70 health, to both characters.
  expect(roles.map(healthOf)).toEqual(before.map((health) => health + 70));
  expect(guest.all(MsgId.S2C_581).at(-1)).toMatchObject({ it: 9 });
});
