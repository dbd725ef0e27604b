/*
 * Checks that a fighting character eats the food it has chosen, and that food from the shop lands
 * in the food bag. Both tests use the same character, who enters before the first one runs, so
 * bags and settings carry over.
 */
import { expect, test } from 'vitest';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { bagsOf } from '../../items/bags.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { playAlone } from '../../world/testing/alone.ts';
import { pass } from '../../world/testing/guest.ts';

const { guest, role } = await playAlone('ava');
const HAM = 'I0010003';
const bags = bagsOf(role);

/** Keeps the character in a fight, in which only food restores health. */
async function stayInFight(seconds: number): Promise<void> {
  // The time of the last attack is renewed before each second, so the fight doesn't lapse during a
  // long wait.
  for (let i = 0; i < seconds; i++) {
    playedCharacters.get(role)!.fight.lastAttackAt = Date.now();
    await pass(1, guest);
  }
}

test('an injured character eats the chosen food until none is left', async () => {
  const self = playedCharacters.get(role)!;
  /** A little health comes back without food as well. */
  const isFed = () => self.hp > self.maxHp * 0.8;
  const hurt = () => guest.order(`attr,me,health,${Math.floor(self.maxHp * 0.3)}`);
  await guest.order('food,2');
  await hurt();
  await stayInFight(2);
  // No food has been chosen yet, so both pieces are still there and health stays low.
  expect([isFed(), bags.count(HAM)]).toEqual([false, 2]);

  expect((await guest.ask(MsgId.C2S_47, { str: 'I0010001' })).code).not.toBe(0);
  await guest.ask(MsgId.C2S_47, { str: HAM });
  await stayInFight(1);
  expect([bags.count(HAM), self.fight.buffs.has('meal')]).toEqual([1, true]);
  // One piece lifts health from 30 % to above 80 %, and its effect is over after these 22 seconds.
  await stayInFight(21);
  expect([isFed(), self.fight.buffs.has('meal')]).toEqual([true, false]);

  await stayInFight(10);
  await hurt();
  await stayInFight(32);
  // The second piece is gone too, while the other food is untouched: only the chosen kind is
  // eaten.
  expect([isFed(), bags.count(HAM), bags.count('I0010005')]).toEqual([true, 0, 2]);
  await hurt();
  await stayInFight(10);
  expect(isFed()).toBe(false);
});

test('bought food goes into the food bag', async () => {
  // Switches automatic eating off, because it would change the number of items.
  await guest.ask(MsgId.C2S_47, { str: '' });
  const before = role.netData.getNumber(NET_ATT.net_bind_money);
  const buy = async (value: number) => (await guest.ask(MsgId.C2S_222, { key: `food_${HAM}`, value })).code;
  expect(await buy(20)).toBe(0);
  // 20 pieces for 960 make 48 each.
  expect(before - role.netData.getNumber(NET_ATT.net_bind_money)).toBe(960);
  expect(bags.slotsOf(ItemIndex.foodBag).some((item) => item?.tempId === HAM && item.count === 20)).toBe(true);
  for (const count of [0, -3, 100]) expect(await buy(count)).not.toBe(0);
});
