import { road } from './driver/road.ts';

road('whoever touches a place on the map sets out for it', async (game) => {
  await game.open('/?account=scout');
  for (const button of ['noticeBtnOk', 'btnEnter', 'btn_go', 'openMap']) await game.tap(button);
  for (const mark of ['Marshbrook', 'Captain Hale', 'Old Quillon', 'World Map']) await game.see(mark);
  await game.tap('lv.2  Pebble imp');
  await game.until(({ player: { cell } }) => Math.hypot(cell.x - 7, cell.y - 31) < 6);
  await game.tap('btnClose');
  await game.see('Settings');
});
