/*
 * Checks on two gallery pages that the tables can be loaded again after a loss, and that the shown
 * record follows each change.
 */
import { road } from './driver/road.ts';

road('tables arrive, also after the archive was lost', async (game) => {
  // These errors are caused on purpose and would otherwise fail the test.
  for (const loss of ['remote_data', 'config/config', 'no archive']) game.allow(loss);
  await game.open('/gallery?page=Tables');
  await game.see('All tables are there');
  await game.tap('lose');
  await game.tap('btnLoad');
  await game.see('could not be fetched');
  await game.tap('lose');
  await game.tap('btnLoad');
  await game.see('307 / 307');
  await game.tap('btnLook');
  await game.see('Captain Hale');
  await game.shot('tables');
});

road('the record follows the server, and the main scene starts anew', async (game) => {
  await game.open('/gallery?page=Record');
  await game.see('Ava · level 12');
  await game.tap('+250 gold');
  await game.see('12,750');
  await game.tap('Level up');
  await game.tap('Rename');
  await game.see('Rowan · level 13');
  await game.tap('Die');
  await game.see('Dead');
  await game.tap('Revive');
  await game.gone('Dead');
  await game.tap('New main scene');
  // Gold, name and level were changed above, so the first values prove that the record was built
  // anew.
  await game.see('Ava · level 12');
  await game.shot('record');
});
