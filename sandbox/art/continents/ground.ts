import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { pictureBounds, type ZoneShape } from '../../../src/world/travel/world-map/zone-shapes.ts';
import { channels } from '../draw/colour.ts';
import { Random } from '../draw/random.ts';
import { Field } from '../maps/field.ts';
import { type MoodName, moodOf } from '../maps/moods.ts';

const GRAIN_STRENGTH = 0.03;

/**
 * Paints the ground of a zone on the world map: flat patches with soft borders, as on the zone's own map. One pixel
 * stands for one unit of the world map.
 */
export function paintGround(shape: ZoneShape, mood: MoodName): Canvas {
  const { width, height } = pictureBounds(shape);
  const picture = createCanvas(width, height);
  const g = picture.getContext('2d');
  const image = g.createImageData(width, height);
  const patches = Field.noise(width, height, `${shape.mapId} patches`, [
    [180, 1],
    [66, 0.5],
    [22, 0.25],
  ]);
  const random = new Random(`${shape.mapId} grain`);
  const tones = moodOf(mood).ground.grass.map(channels);
  for (const [i, patch] of patches.values.entries()) {
    const place = Math.min(2.99, Math.max(0, patch * 2.85 + 1.5));
    const lower = Math.floor(place);
    const part = Math.min(1, Math.max(0, ((place % 1) - 0.42) / 0.16));
    const light = 1 + (random.next() - 0.5) * GRAIN_STRENGTH;
    for (let c = 0; c < 3; c++) {
      const [from, to] = [tones[lower]![c]!, tones[lower + 1]![c]!];
      image.data[i * 4 + c] = (from + (to - from) * part) * light;
    }
    image.data[i * 4 + 3] = 255;
  }
  g.putImageData(image, 0, 0);
  return picture;
}
