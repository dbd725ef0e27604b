import { expect, test } from 'vitest';
import { ItemIndex } from '../src/core/constants/codes.ts';
import { MsgId } from '../src/net/message-proto.ts';
import { pass, play } from './driver/play.ts';
import { requestsOf } from './driver/requests.ts';
import { tapAll } from './driver/taps.ts';

/** GM command that takes a character to a meadow with monsters. */
const GO_TO_MEADOW = 'map,m1001,31,18';
/** The bag for what an AFK character finds. */
const AFK_BAG = ItemIndex.tuoguan;
/** Seconds until a client has reconnected after a lost connection. */
const RECONNECT_SECONDS = 3;
const DELAY_ANSWERS = 'delay,300,0';
/** Messages that only a client sends that controls its character itself. */
const CONTROL_MESSAGES: readonly number[] = [MsgId.C2S_13, MsgId.C2S_14, MsgId.C2S_111];

test('on a bad line an AFK character is led by the server alone, and what he has found can be claimed', async () => {
  const ava = await play('account=ava&open');
  ava.order(GO_TO_MEADOW);
  ava.order('delay,150,100');
  await pass(3);
  await tapAll(ava, 'guajiNode', 'btnQuick');
  for (let tries = 0; ava.state().dialogs.includes('TuoGuanGuaJi'); tries++) {
    expect(tries).toBeLessThan(30);
    await ava.tap('btnStart');
    // The server has saved the settings and has taken over the character, but its answer hasn't arrived yet.
    await pass(0.3);
    ava.order('kick');
    await pass(RECONNECT_SECONDS);
  }
  ava.order('kick');
  await pass(RECONNECT_SECONDS);
  await ava.until(({ player }) => player.action === 'walk');
  await ava.until(({ items }) => items[AFK_BAG]);
  expect((await requestsOf('ava')).filter((number) => CONTROL_MESSAGES.includes(number))).toEqual([]);

  await ava.tap('hostedPlate');
  ava.order(DELAY_ANSWERS);
  await ava.tap('btnQuXiaoAI');
  ava.order('kick');
  await ava.see('AFK Backpack');
  ava.order(DELAY_ANSWERS);
  await ava.tap('btnClaim');
  ava.order('kick');
  await ava.until(({ items }) => !items[AFK_BAG]);
  await ava.tap('TuoGuanBagDlg/btnClose');
  ava.touch({ x: 375, y: 760 });
  await ava.until(({ player }) => player.action === 'walk');
});
