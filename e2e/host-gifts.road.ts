/*
 * Starts the game under the `bytedance` host, declines the desktop shortcut, and claims the gift,
 * which must then show as claimed beside the amount 6,000.
 */
import { road } from './driver/road.ts';

road('a player who opens the game from the side bar can claim a gift', async (game) => {
  await game.open('/?host=bytedance&account=two');
  await game.tap('noticeBtnOk');
  await game.tap('btnEnter');
  await game.tap('btn_go');
  await game.see('Add Desktop Shortcuts');
  await game.tap('Cancel');
  await game.tap('btnDyAct');
  await game.tap('btnGo');
  await game.tap('btnClaim');
  await game.see('Claimed');
  await game.see('6,000');
});
