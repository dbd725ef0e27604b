/*
 * Buys legendary packs through the same messages as a client and compares what a character owns
 * before and after. Outfits are counted for each character, so two characters of one account buy
 * the full list in turn. The mount belongs to the account, so a second one has to turn into money.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { WaiGuanType } from '../../../../src/growth/looks/look-rules.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import { legends } from '../../../tables/legends.ts';
import { looksOf } from '../../growth/looks.ts';
import { bagsOf } from '../../items/bags.ts';
import { accounts, rolesOf } from '../../login/accounts.ts';
import { mailsIn } from '../../social/mail.ts';
import { ENTRY, Guest, openWorld } from '../../world/testing/guest.ts';

const VOUCHERS = 1;
/**
 * Added to a gift's id, this gives the id of its purchase: gift 401 is sold as 8000401.
 */
const PURCHASES = 8_000_000;

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const buy = async (guest: Guest, giftId: number) =>
  (await guest.ask(MsgId.C2S_476, { intValue: PURCHASES + giftId, intValue3: VOUCHERS })).code;

test('each character of an account can buy the legendary outfits, with the promised stars and talent points', async () => {
  const guest = await Guest.enter('champion', ENTRY);
  for (const role of rolesOf(accounts.get('champion')!).slice(0, 2)) {
    await guest.ask(MsgId.C2S_3, { str: role.id });
    await guest.ask(MsgId.C2S_7);
    await guest.ask(MsgId.C2S_23);
    await guest.order('give,I0020020,45');
    const own = () => [
      looksOf(role)
        .describe(WaiGuanType.Skin)
        .waiGuan!.filter(({ lv }) => lv === 5).length,
      role.netData.getNumber(NET_ATT.net_talent_point),
    ];
    for (const { name, giftId, special } of legends) {
      const [outfits = 0, points = 0] = own();
      // Array elements are evaluated from left to right, so the second call of own() sees the
      // result of the purchase.
      expect([name, await buy(guest, giftId), ...own()]).toEqual([name, 0, outfits + 1, points + Number(special[1])]);
      // Any refusal will do here. It also shows that the next character's success comes from a
      // separate count.
      expect(await buy(guest, giftId)).toBeGreaterThan(0);
    }
  }
});

test('a mount that the account already has comes as money by mail', async () => {
  const guest = await Guest.enter('ava', ENTRY);
  const [role] = rolesOf(accounts.get('ava')!);
  const stag = 'I0071009';
  for (const order of ['give,I0020020,15', 'mount,1009']) await guest.order(order);
  const crown = legends.find(({ box }) => box.some(([id]) => id === stag))!;
  // The purchase succeeds with code 0, but the mount's item must not land in the bags.
  expect([await buy(guest, crown.giftId), bagsOf(role!).count(stag)]).toEqual([0, 0]);
  const { items } = mailsIn(role!, 1).at(-1)!;
  expect(items.map(({ tempId, count }) => [tempId, count])).toEqual([[goods.boundDiamonds, 120]]);
});
