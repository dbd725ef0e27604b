/*
 * Checks what a returning account is offered and how its payments come back as crystals, by
 * messages to an opened world. The tests share the clock and the account `homecomer`, and each
 * goes on from the time that the one before it reached, so their order matters.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DAY } from '../../../../../src/core/time/time-display.ts';
import { type Answers, MsgId } from '../../../../../src/net/message-proto.ts';
import { ORIGIN_CRYSTAL, purchases } from '../../../../tables/packs.ts';
import { accounts, issueToken, rolesOf } from '../../../login/accounts.ts';
import { setSvrTime, svrTime } from '../../../server/clock.ts';
import { Guest, openWorld } from '../../../world/testing/guest.ts';
import { sold } from '../../purchase/orders.ts';

const ACCOUNT = 'homecomer';
let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(async () => {
  // The tests move the server's clock forward by 89 days in all.
  setSvrTime(Date.now());
  await close();
});

/** Enters a server with the account's first character there. */
async function enter(serverId: string, accountId = ACCOUNT) {
  const guest = await Guest.connect();
  await guest.ask(MsgId.C2S_1, { accountId, token: issueToken(accountId), serverId });
  // The character is looked up after the first message, which names the server.
  const role = rolesOf(accounts.get(accountId)!)[0]!;
  await guest.ask(MsgId.C2S_3, { str: role.id });
  const choice = async () => ((await guest.ask(MsgId.C2S_1344)).body as Answers[1344]).it;
  return { guest, role, choice };
}

test('after thirty days of absence a player can choose once on each server', async () => {
  const old = await enter('s3');
  expect(await old.choice()).toBe(2);
  // On an old server the offer is 2, so bringing payments over from `s17` is refused, and the
  // choice stays open for the next request.
  expect((await old.guest.ask(MsgId.C2S_1347, { str: '17' })).code).not.toBe(0);
  expect((await old.guest.ask(MsgId.C2S_1345, { it: 2 })).code).toBe(0);
  // Clients only update red dots with a message about a task. So one is sent even when nothing can be claimed.
  expect(old.guest.all(MsgId.S2C_1342)).toHaveLength(1);
  expect(await old.choice()).toBe(0);
  old.guest.leave();

  const anew = await enter('s45');
  expect(await anew.choice()).toBe(1);
  anew.guest.leave();

  for (const [days, choice] of [
    [29, 0],
    [30, 2],
  ] as const) {
    // Each step counts from the last visit. After 29 days the old events are kept, and the choice
    // on `s3` is already made; the visit then restarts the count, so 30 more days are needed for a
    // new offer.
    setSvrTime(svrTime() + days * DAY);
    const back = await enter('s3');
    expect(await back.choice()).toBe(choice);
    back.guest.leave();
  }
});

test('a player without characters on other servers isn’t offered to bring anything from there', async () => {
  (await enter('s45', 'patron')).guest.leave();
  setSvrTime(svrTime() + 30 * DAY);
  const back = await enter('s45', 'patron');
  // `s45` offers 1 to `homecomer`, but this account has no characters elsewhere, so it gets the
  // usual 2.
  expect(await back.choice()).toBe(2);
  back.guest.leave();
});

test('payments come back as crystals, up to the payments on the old server, and purchases with crystals don’t', async () => {
  const { guest, role } = await enter('s45');
  await guest.ask(MsgId.C2S_1347, { str: '17' });
  const row = purchases.get('1101')!;
  // The order has no time `at`. Comparing undefined with the event's end gives false, so the
  // payment counts as made in time.
  const pay = (rmb: number, means?: string) =>
    sold.tell(role, { row: { ...row, rmb }, choice: ['', ''] }, { account: accounts.get(ACCOUNT), means } as never);
  // Returns whether the claim was accepted, and the crystals held afterwards in total, not the
  // gain.
  const claim = async () => {
    const { code } = await guest.ask(MsgId.C2S_1350);
    return [code === 0, role.netData.getNumber(Number(ORIGIN_CRYSTAL))];
  };
  expect(await claim()).toEqual([false, 0]);
  pay(10);
  pay(20, ORIGIN_CRYSTAL);
  expect(await claim()).toEqual([true, 10]);
  pay(100);
  // Payments now come to 110, but only 64 were paid on `s17`. Less the 10 already claimed, 54 more
  // are due, which makes 64.
  expect(await claim()).toEqual([true, 64]);
  expect(await claim()).toEqual([false, 64]);
  guest.leave();
});
