/*
 * Tries the gallery pages for maps and models by touch. On the map two taps set the start and the
 * end of a way, and on the model a tap plays an animation whose end is reported as text.
 */
import { road } from './driver/road.ts';

road('a map tells the way between two places', async (game) => {
  await game.open('/gallery?page=Maps');
  await game.tap('btnNext');
  await game.see('Cogwell · m1002');
  await game.tap('blocked');
  await game.see('Tap two places');
  await game.tap('view');
  await game.see('From ');
  // The first tap has set the start. Moving the map brings another place under the same point of
  // the screen, so the second tap sets a different end.
  await game.drag('view', { x: -320, y: 230 });
  await game.tap('view');
  // A campfire lies between them.
  await game.see('out of sight');
  await game.shot('a way on the map');
});

road('a model plays what is touched, and tells when it is over', async (game) => {
  await game.open('/gallery?page=Models');
  await game.tap('sylvan_hunter');
  await game.see(' slots');
  await game.tap('attack');
  await game.see('attack ended after');
  await game.shot('a hunter');
});
