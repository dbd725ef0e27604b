import type { SKRSContext2D } from '@napi-rs/canvas';
import { lighter, mixColours } from '../draw/colour.ts';
import { drawClipped, drawFlat, fill } from '../draw/paint.ts';
import type { Random } from '../draw/random.ts';
import { type MoodName, moodOf } from '../maps/moods.ts';

const SNOWY_MOODS: readonly MoodName[] = ['snow', 'starlight'];

/** Draws a mountain, 60 units wide, with its foot at 0, 0. With the mood `ash` lava covers its top. */
export function drawPeak(g: SKRSContext2D, random: Random, moodName: MoodName, size: number): void {
  const { rock, ground } = moodOf(moodName);
  const [shade, stone, light] = rock;
  const high = random.between(46, 56);
  const top = random.between(-5, 3);
  const at = (x: number, part: number) => `${x} ${-high * part}`;
  const shape = `M-31 1L${at(-19, 0.45)}L${at(-13, 0.42)}L${at(top, 1)}L${at(11, 0.52)}L${at(18, 0.5)}L32 1Q0 7 -31 1`;
  const cap = SNOWY_MOODS.includes(moodName) ? lighter(light, 0.7) : mixColours(stone, light, 0.7);
  g.scale(size, size);
  drawFlat(g, stone, shape, 1);
  drawClipped(g, shape, () => {
    fill(g, shade, `M${at(top, 1)}L${at(top + 4, 0.6)}L${at(top - 3, 0.35)}L8 8L40 8L${at(20, 1)}Z`);
    const drips = `L${at(-12, 0.62)}L${at(-7, 0.66)}L${at(-3, 0.56)}L${at(2, 0.68)}L${at(6, 0.6)}L${at(14, 0.66)}Z`;
    fill(g, moodName === 'ash' ? ground.water[1] : cap, `M${at(top, 1.04)}${drips}`);
  });
}
