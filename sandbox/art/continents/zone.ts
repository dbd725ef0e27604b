import { type Canvas, createCanvas, Path2D } from '@napi-rs/canvas';
import { boundsOf, type ZoneShape } from '../../../src/world/travel/world-map/zone-shapes.ts';
import { darker, fade } from '../draw/colour.ts';
import { fill, inside, line } from '../draw/paint.ts';
import { type MoodName, moodOf } from '../maps/moods.ts';
import { paintGround } from './ground.ts';
import { ringPath } from './outline.ts';
import { furnish } from './scenery.ts';

/** Pixels of a picture to one of the sheet. */
export const DENSITY = 2;
/** How far the land stands out of the sea. */
const DEPTH = 7;

/** A zone, cut out of the world map. In its middle there is room for its name. */
export function drawZone(shape: ZoneShape, moodName: MoodName): Canvas {
  const { x, y, width, height } = boundsOf(shape);
  const picture = createCanvas(width * DENSITY, height * DENSITY);
  const g = picture.getContext('2d');
  g.scale(DENSITY, DENSITY);
  g.translate(-x, -y);
  const path = ringPath(shape.outline);
  const { ink, cliff, cliffDark, cliffTop } = moodOf(moodName).ground;

  g.translate(0, DEPTH);
  line(g, ink, 3, path);
  fill(g, cliffDark, path);
  g.translate(0, -DEPTH);
  line(g, ink, 4, path);
  inside(g, path, () => {
    g.drawImage(paintGround(shape, moodName), x, y, width, height);
    line(g, fade(darker(cliff), 0.35), 9, path);
    g.translate(0, 1.5);
    line(g, fade(cliffTop[2], 0.9), 4, path);
    g.translate(0, -1.5);
    line(g, ink, 1.6, path);
  });
  furnish(g, shape, moodName, new Path2D(path));
  return picture;
}
