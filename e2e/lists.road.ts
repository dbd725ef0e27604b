/*
 * Walks through four gallery pages that show lists, strips, counters and dragging, and takes a
 * picture of each. On every page it acts first and then looks for a text that proves the effect,
 * so the steps build on each other and can't be reordered.
 */
import { road } from './driver/road.ts';

road('lists and what counts', async (game) => {
  await game.open('/gallery/?page=Long lists');
  await game.tap('player3');
  await game.see('Ines selected');
  await game.drag('players', { x: 0, y: -500 });
  // The selection must survive scrolling, even when the chosen row has moved away.
  await game.see('Ines selected');
  await game.tap('End');
  await game.see('1000. Orrin');
  await game.tap('Vault');
  await game.see('Space 5 / 48');
  await game.tap('Log');
  await game.tap('say');
  await game.type('Good morning');
  await game.tap('Players');
  // The list was left at its end, so seeing the last row again shows that it has kept its position
  // while other tabs were open. The same goes for the typed message below.
  await game.see('1000. Orrin');
  await game.shot('long lists');
  await game.tap('Log');
  await game.see('Good morning');

  await game.open('/gallery/?page=Strips');
  await game.drag('places', { x: -360, y: 0 });
  await game.see('2 / 7');
  await game.tap('Draw');
  await game.see('Number');
  await game.shot('strips');

  await game.open('/gallery/?page=Counting');
  await game.tap('Lock the chest');
  await game.see('Opens in');
  await game.tap('Max');
  await game.see('/ 11,880');
  await game.tap('edit');
  await game.type('25');
  await game.see('/ 3,000');
  await game.tap('Search again');
  await game.see('Search again (');
  await game.shot('counting');
  await game.tap('btnSearch');
  // The search button has been tapped twice by now, but only one search may count.
  await game.see('Searches: 1');
  await game.tap('Wait 3 seconds');
  await game.tap('btnReduce');
  await game.see('/ 2,880');
  await game.see('Open');

  await game.open('/gallery/?page=Dragging');
  // So slowly that it is held for a moment first: otherwise the bag scrolls.
  await game.drag('thing2', { x: 0, y: -180 }, 5000);
  await game.see('Put on the belt');
  await game.drag('slot2', { x: 333, y: 0 });
  await game.see('Exchanged');
  await game.shot('dragging');
  await game.drag('slot5', { x: 0, y: -120 });
  await game.see('Taken off the belt');
});
