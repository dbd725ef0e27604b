/*
 * Cuts the downloads off for a while during a change of map, and waits until the new map is sharp
 * and everything on it is drawn.
 */
import assert from 'node:assert/strict';
import { road } from './driver/road.ts';

/** Milliseconds for which all downloads from the content network fail. */
const OUTAGE_MS = 5000;

road('the map and its characters load although the content network fails for five seconds', async (game) => {
  game.allowErrors('ERR_FAILED');
  await game.open('/?account=bram');
  for (const button of ['noticeBtnOk', 'btnEnter', 'btn_go']) await game.tap(button);
  await game.see('Settings');
  const { cell } = await game.until(({ player }) => player);
  await game.drag('Rock', { x: 86, y: 20 }, () => game.until(({ player }) => player!.cell.x > cell.x));
  let end = 0;
  // `||=` sets the end only once, so later files can't prolong the outage. While it is 0, no
  // request is aborted.
  await game.page.route('**/cdn/remote_res/**', (route) => {
    // The outage begins with the first file of the other map.
    if (route.request().url().includes('1002')) end ||= Date.now() + OUTAGE_MS;
    return Date.now() < end ? route.abort() : route.continue();
  });
  await game.page.evaluate(() => window.game!.order('map,m1002'));
  await game.until(
    ({ map, entities }) =>
      map.id === 'm1002' && map.isSharp && entities.length > 1 && entities.every(({ isDrawn }) => isDrawn),
  );
  // An `end` of 0 means that no file of the other map was requested.
  assert.ok(end, 'the network was never gone');
});
