import { expect, test } from 'vitest';
import { ItemIndex } from '../src/core/constants/codes.ts';
import { pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

/** GM command that takes a character to a meadow with monsters. */
const GO_TO_MEADOW = 'map,m1001,31,18';
/** The bag for what an AFK character finds. */
const AFK_BAG = ItemIndex.tuoguan;
const REFUSAL = 'Cannot perform this action while auto-battling!';

test('an AFK character hunts on, and what he has found waits for the player', async () => {
  let ava = await play('account=ava&open');
  const bram = await play('account=bram&open');
  for (const player of [ava, bram]) player.order(GO_TO_MEADOW);
  await pass(3);
  await tapAll(ava, 'guajiNode', 'btnQuick');
  // The character may have defeated all monsters nearby: AFK hunting can't begin then, and is tried again.
  for (let tries = 0; ava.state().dialogs.includes('TuoGuanGuaJi'); tries++) {
    expect(tries).toBeLessThan(30);
    await ava.tap('btnStart');
    await pass(2);
  }
  // Another player sees the AFK character where its own player sees it, who can't control it.
  await pass(30);
  const { id, cell } = ava.state().player;
  const seen = bram.state().entities.find((one) => one.id === id)!;
  expect(Math.hypot(seen.cell.x - cell.x, seen.cell.y - cell.y)).toBeLessThan(2);
  ava.touch({ x: 375, y: 760 });
  await ava.see(REFUSAL);

  ava.close();
  // Moves the time beyond the end of AFK hunting.
  bram.order('host,ava,9');
  await pass(2);
  ava = await play('account=ava&open');
  // A player who returns after the end of AFK hunting sees the report at once.
  await ava.see('AFK Info');
  await pass(2);
  await ava.tap('btnQuXiaoAI');
  await ava.see('AFK Backpack');
  const countFinds = () => Object.keys(ava.state().items[AFK_BAG] ?? {}).length;
  const found = countFinds();
  expect(found).toBeGreaterThan(0);
  // Items for which the normal bags have no space stay in the AFK bag.
  ava.order('bag,100');
  await ava.tap('btnClaim');
  await ava.until(() => countFinds() < found);
  await ava.tap('TuoGuanBagDlg/btnClose');
  ava.touch({ x: 375, y: 760 });
  await ava.until(({ player }) => player.action === 'walk');
});
