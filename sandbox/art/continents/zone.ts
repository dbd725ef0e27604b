import { type Canvas, createCanvas, Path2D } from '@napi-rs/canvas';
import { pictureBounds, type ZoneShape } from '../../../src/world/travel/world-map/zone-shapes.ts';
import { darker, withAlpha } from '../draw/colour.ts';
import { drawClipped, fill, line } from '../draw/paint.ts';
import { type MoodName, moodOf } from '../maps/moods.ts';
import { paintGround } from './ground.ts';
import { ringPath } from './outline.ts';
import { drawScenery } from './scenery.ts';

/** Pixels of a picture for one unit of the world map. */
export const PIXELS_PER_UNIT = 2;
/** Height of the cliffs round a zone, in units of the world map. */
const CLIFF_HEIGHT = 7;

/** Draws a zone of the world map, with room for its name in the middle. */
export function drawZone(shape: ZoneShape, moodName: MoodName): Canvas {
  const { x, y, width, height } = pictureBounds(shape);
  const picture = createCanvas(width * PIXELS_PER_UNIT, height * PIXELS_PER_UNIT);
  const g = picture.getContext('2d');
  g.scale(PIXELS_PER_UNIT, PIXELS_PER_UNIT);
  g.translate(-x, -y);
  const path = ringPath(shape.outline);
  const { ink, cliff, cliffDark, cliffTop } = moodOf(moodName).ground;

  g.translate(0, CLIFF_HEIGHT);
  line(g, ink, 3, path);
  fill(g, cliffDark, path);
  g.translate(0, -CLIFF_HEIGHT);
  line(g, ink, 4, path);
  drawClipped(g, path, () => {
    g.drawImage(paintGround(shape, moodName), x, y, width, height);
    line(g, withAlpha(darker(cliff), 0.35), 9, path);
    g.translate(0, 1.5);
    line(g, withAlpha(cliffTop[2], 0.9), 4, path);
    g.translate(0, -1.5);
    line(g, ink, 1.6, path);
  });
  drawScenery(g, shape, moodName, new Path2D(path));
  return picture;
}
