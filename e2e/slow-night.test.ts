import { expect, test } from 'vitest';
import { ItemIndex } from '../src/core/constants/codes.ts';
import { MsgId } from '../src/net/message-proto.ts';
import { pass, play } from './driver/play.ts';
import { requestsOf } from './driver/requests.ts';
import { tapAll } from './driver/taps.ts';

/** Among hoppers. */
const MEADOW = 'map,m1001,31,18';
/** The bag of an AFK character. */
const FINDS = ItemIndex.tuoguan;
/** Seconds until a lost connection is there again. */
const BACK = 3;
const SLOW = 'delay,300,0';
/** What only somebody says who leads him. */
const LEADING: readonly number[] = [MsgId.C2S_13, MsgId.C2S_14, MsgId.C2S_111];

test('on a bad line an AFK character is led by the server alone, and what he has found can be claimed', async () => {
  const ava = await play('account=ava&open');
  ava.order(MEADOW);
  ava.order('delay,150,100');
  await pass(3);
  await tapAll(ava, 'guajiNode', 'btnQuick');
  for (let tries = 0; ava.state().dialogs.includes('TuoGuanGuaJi'); tries++) {
    expect(tries).toBeLessThan(30);
    await ava.tap('btnStart');
    // His wishes are kept, and he was let go, but nobody has said so yet.
    await pass(0.3);
    ava.order('kick');
    await pass(BACK);
  }
  ava.order('kick');
  await pass(BACK);
  await ava.until(({ player }) => player.action === 'walk');
  await ava.until(({ items }) => items[FINDS]);
  expect((await requestsOf('ava')).filter((number) => LEADING.includes(number))).toEqual([]);

  await ava.tap('hostedPlate');
  ava.order(SLOW);
  await ava.tap('btnQuXiaoAI');
  ava.order('kick');
  await ava.see('AFK Backpack');
  ava.order(SLOW);
  await ava.tap('btnClaim');
  ava.order('kick');
  await ava.until(({ items }) => !items[FINDS]);
  await ava.tap('TuoGuanBagDlg/btnClose');
  ava.touch({ x: 375, y: 760 });
  await ava.until(({ player }) => player.action === 'walk');
});
