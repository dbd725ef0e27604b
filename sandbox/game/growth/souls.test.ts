/*
 * Checks the state of war souls that a client receives, first after points have come and gone,
 * then after a new connection. Both tests share one guest, and the second disconnects her, so it
 * has to come last.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { souls } from '../../tables/souls.ts';
import { accounts, issueToken } from '../login/accounts.ts';
import { ENTRY, Guest, openWorld, pass } from '../world/testing/guest.ts';

let close: () => Promise<void>;
let guest: Guest;

beforeAll(async () => {
  close = await openWorld();
  guest = await Guest.enter('ava', ENTRY);
});
afterAll(() => close());

test('points that were already spent count for unlocking the first war soul', async () => {
  // Each value needs its own wait, because points are counted on ticks. Without the first wait
  // only the 0 would be seen, and the soul would stay locked.
  for (const points of [souls[0]!.finishConditionPars, 0]) {
    accounts.get('ava')!.player!.role.setAttributes([{ key: `${NET_ATT.net_zhanchangCoin}`, value: `${points}` }]);
    await pass(1.2, guest);
  }
  const [first, second] = guest.all(MsgId.S2C_1270).at(-1)!.souls;
  expect([first!.state, second!.state]).toEqual([0, 1]);
});

test('after a lost connection the client gets the state of war souls and shirt again', async () => {
  for (const order of ['soul,1,7', 'shirt,4,2']) await guest.order(order);
  guest.leave();
  const again = await Guest.connect();
  await again.ask(MsgId.C2S_35, { accountId: 'ava', token: issueToken('ava'), roleId: guest.id });
  // The new connection asks for the same role, and both states must have arrived by the time this
  // request is answered.
  await again.ask(MsgId.C2S_60);
  expect(again.all(MsgId.S2C_1270).at(-1)?.souls[0]).toMatchObject({ id: '1', lv: 7 });
  expect(again.all(MsgId.S2C_563).at(-1)).toMatchObject({ it1: 4, it2: 2 });
  again.leave();
});
