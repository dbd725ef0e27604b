import { road } from './driver/road.ts';

road('the gallery opens', async (game) => {
  await game.open('/gallery');
  await game.see('Gallery');
  await game.shot('gallery');
});
