/*
 * Plays gifts to an embassy through real requests and checks the answer, the points and the bags
 * together. The world, the guest and the role are set up once, so the tests run in order and the
 * numbers in a step build on the steps before it.
 */
import { expect, test } from 'vitest';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { unpackPoints } from '../../../src/growth/embassy/progress.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { goods } from '../../tables/items.ts';
import { bagsOf } from '../items/bags.ts';
import { playAlone } from '../world/testing/alone.ts';

const [LEAF, SHARD] = ['I0030001', 'I0030004'];
const { guest, role } = await playAlone('smith');
bagsOf(role).change((draft) => {
  // Whatever the character starts with is taken away first, so that the counts below are exact.
  for (const { id } of [{ id: LEAF }, { id: SHARD }]) draft.take(id, bagsOf(role).count(id));
  draft.give(LEAF, 10);
  draft.give(SHARD, 9);
});

const own = () => [LEAF, SHARD].map((id) => bagsOf(role).count(id));
async function give(more: { type?: number; ItemId?: string; items?: string[] }) {
  const { code } = await guest.ask(MsgId.C2S_481, { id: '2', type: 0, ItemId: '', items: [], ...more });
  // A refused gift sends no new message, so the last one still shows the earlier points.
  const told = guest.all(MsgId.S2C_480).at(-1);
  return [code === 0, told && unpackPoints(told.it).points, ...own()];
}

test('each gift counts, and a quick upgrade gives no more than is needed', async () => {
  expect(await give({ ItemId: SHARD })).toEqual([true, 20, 10, 8]);
  expect(await give({ ItemId: 'I0010001' })).toEqual([false, 20, 10, 8]);
  // The embassy needs 40 more points. Leaves are taken first, as they are worth least.
  expect(await give({ type: 1 })).toEqual([true, 60, 0, 7]);
  // Exactly 60 points lead from level 1 to level 2, so nothing is left over.
  expect(role.extension.domate?.[1]).toEqual({ id: '2', lv: 2, domate: 0 });
  const piece = bagsOf(role)
    .slotsOf(ItemIndex.pteEquipBag)
    .find((item) => item && item.isLock !== 1)!;
  // The same piece named twice must be taken and counted once.
  const [isTaken, points] = await give({ items: [piece.uuid, piece.uuid] });
  expect([isTaken, Number(points) > 60]).toEqual([true, true]);
  expect(await give({ items: [piece.uuid] })).toEqual([false, points, 0, 7]);
  // At the highest level even a wanted gift is refused.
  await guest.order('embassy,2,15');
  expect((await give({ ItemId: SHARD }))[0]).toBe(false);
});

test('giving away enhanced gear returns the materials', async () => {
  const piece = bagsOf(role)
    .slotsOf(ItemIndex.pteEquipBag)
    .find((item) => item && item.isLock !== 1)!;
  bagsOf(role).change((draft) => draft.change(piece, { leapEquipLv: 3 }));
  const stones = () => bagsOf(role).count(goods.breakthroughStone);
  const before = stones();
  await guest.ask(MsgId.C2S_481, { id: '1', type: 0, ItemId: '', items: [piece.uuid] });
  expect(stones()).toBeGreaterThan(before);
});
