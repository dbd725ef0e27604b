import { expect, test } from 'vitest';
import { ItemIndex } from '../src/core/constants/codes.ts';
import { pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

/** Among hoppers. */
const MEADOW = 'map,m1001,31,18';
/** The bag of an AFK character. */
const FINDS = ItemIndex.tuoguan;
const REFUSAL = 'Cannot perform this action while auto-battling!';

test('an AFK character hunts on, and what he has found waits for the player', async () => {
  let ava = await play('account=ava&open');
  const bram = await play('account=bram&open');
  for (const player of [ava, bram]) player.order(MEADOW);
  await pass(3);
  await tapAll(ava, 'guajiNode', 'btnQuick');
  // He may have felled all of them just now.
  for (let tries = 0; ava.state().dialogs.includes('TuoGuanGuaJi'); tries++) {
    expect(tries).toBeLessThan(30);
    await ava.tap('btnStart');
    await pass(2);
  }
  // Whoever looks on sees what the player sees, who can't do anything about it.
  await pass(30);
  const { id, cell } = ava.state().player;
  const seen = bram.state().entities.find((one) => one.id === id)!;
  expect(Math.hypot(seen.cell.x - cell.x, seen.cell.y - cell.y)).toBeLessThan(2);
  ava.touch({ x: 375, y: 760 });
  await ava.see(REFUSAL);

  ava.close();
  // Longer than he goes on.
  bram.order('host,ava,9');
  await pass(2);
  ava = await play('account=ava&open');
  // Whoever comes back when it is over reads of it at once.
  await ava.see('AFK Info');
  await pass(2);
  await ava.tap('btnQuXiaoAI');
  await ava.see('AFK Backpack');
  const countFinds = () => Object.keys(ava.state().items[FINDS] ?? {}).length;
  const found = countFinds();
  expect(found).toBeGreaterThan(0);
  // What finds no room in his bags waits there.
  ava.order('bag,100');
  await ava.tap('btnClaim');
  await ava.until(() => countFinds() < found);
  await ava.tap('TuoGuanBagDlg/btnClose');
  ava.touch({ x: 375, y: 760 });
  await ava.until(({ player }) => player.action === 'walk');
});
