import type { SKRSContext2D } from '@napi-rs/canvas';
import { withAlpha } from '../draw/colour.ts';
import { oval } from '../draw/outline.ts';
import { fill, line } from '../draw/paint.ts';
import { Random } from '../draw/random.ts';
import { Field } from './field.ts';
import { CELL, ROCK_FACE_HEIGHT } from './grid.ts';

import type { Land } from './land.ts';

/** Small plant or thing on the ground. `draw` draws it round 0, 0. */
interface Growth {
  x: number;
  y: number;
  draw: (g: SKRSContext2D) => void;
}

const SPOTS_PER_CELL = 3.8;
const GLINTS_PER_CELL = 1.3;

/** Scatters tufts, flowers, leaves and pebbles on open ground, and glints and lily pads on the water. */
export function scatterGrowth({ plan, mood, ground: { water, high, road, wobble } }: Land): Growth[] {
  const { id, cols, rows } = plan;
  const random = new Random(`${id} growth`);
  const bare = Field.noise(cols, rows, `${id} bare`, [[1.2, 1]]);
  const growth: Growth[] = [];
  const somewhere = () => ({ x: random.next() * cols * CELL, y: random.next() * rows * CELL });

  for (let i = 0; i < cols * rows * SPOTS_PER_CELL; i++) {
    const { x, y } = somewhere();
    const seed = random.next() * 2 ** 32;
    if (water.at(x, y) > 0.3 || high.at(x, y) > 0.44 || high.at(x, y - ROCK_FACE_HEIGHT) > 0.4) continue;
    const cell = Math.floor(y / CELL) * cols + Math.floor(x / CELL);
    const luck = random.next() + (bare.values[cell]! + wobble.at(x, y) < -0.1 ? 0.5 : 0); // bare spots on the ground form patches
    const put = (draw: (g: SKRSContext2D, own: Random) => void) =>
      growth.push({ x, y, draw: (g) => draw(g, new Random(seed)) });
    if (road.at(x, y) > 0.4) {
      if (luck < 0.3) put((g, own) => pebble(g, own, mood.pebble));
    } else if (luck < mood.tuft) put((g, own) => tuft(g, own, mood.blade));
    else if (luck < mood.tuft + mood.bloom)
      put((g, own) => flowers(g, own, own.pick(mood.flowers), mood.flowerEye, mood.blade[0]));
    else if (mood.litter && luck > 1 - mood.litter.rate)
      put((g, own) => leaves(g, own, own.pick(mood.litter!.colours)));
  }

  for (let i = 0; i < cols * rows * GLINTS_PER_CELL; i++) {
    const { x, y } = somewhere();
    const depth = water.at(x, y);
    if (depth < 0.66 || water.at(x, y - 44) < 0.6) continue;
    const pads = depth < 0.93 && random.chance(0.16) && mood.lilyPads;
    const [length, alpha] = [random.between(8, 26), random.between(0.2, 0.6)];
    growth.push({
      x,
      y,
      draw: (g) => {
        if (pads) lilyPad(g, pads);
        else if (mood.stars) star(g, length / 3, withAlpha(mood.ground.foam, alpha + 0.3));
        else line(g, withAlpha(mood.ground.foam, alpha), 2, `M${-length} 0Q0 -3 ${length} 0`);
      },
    });
  }
  return growth;
}

type ColourPair = Land['mood']['blade'];
type Colour = ColourPair[0];

function pebble(g: SKRSContext2D, random: Random, [shade, light]: ColourPair): void {
  const size = random.between(2, 5);
  fill(g, shade, oval(1, 1.4, size * 1.3, size * 0.8));
  fill(g, light, oval(0, 0, size * 1.2, size * 0.75));
}

function tuft(g: SKRSContext2D, random: Random, blades: ColourPair): void {
  const size = random.between(0.7, 1.15);
  const blade = ([x, y]: readonly number[]) =>
    `M${x! * 0.4 * size} 0Q${x! * 0.5 * size} ${y! * 0.6 * size} ${x! * size} ${y! * size}`;
  line(
    g,
    random.pick(blades),
    2.2,
    [
      [-5, -8],
      [-1.5, -12],
      [2.5, -11],
      [6, -7],
    ]
      .map(blade)
      .join(''),
  );
}

function flowers(g: SKRSContext2D, random: Random, petal: Colour, eye: Colour, stalk: Colour): void {
  for (let i = 2 + random.below(4); i > 0; i--) {
    const [x, y] = [random.between(-16, 16), random.between(-10, 10)];
    line(g, stalk, 1.6, `M${x} ${y}v6`);
    fill(
      g,
      petal,
      oval(x + 1.9, y + 1, 2) + oval(x - 1.3, y + 1.5, 2) + oval(x - 1.9, y - 1, 2) + oval(x + 1.3, y - 1.5, 2),
    );
    fill(g, eye, oval(x, y, 1.3));
  }
}

function leaves(g: SKRSContext2D, random: Random, colour: Colour): void {
  for (let i = 0; i < 5; i++)
    fill(g, colour, oval(random.between(-18, 18), random.between(-12, 12), 3.6, 1.9, random.between(0, 180)));
}

function star(g: SKRSContext2D, size: number, colour: Colour): void {
  const [long, short] = [size, size * 0.2];
  fill(
    g,
    colour,
    `M0 ${-long}L${short} ${-short}L${long} 0L${short} ${short}L0 ${long}L${-short} ${short}L${-long} 0L${-short} ${-short}Z`,
  );
}

function lilyPad(g: SKRSContext2D, [shade, light]: ColourPair): void {
  const pad = 'M0 0L11 1A11 6 0 1 1 10 -3Z';
  g.translate(0, 2);
  fill(g, shade, pad);
  g.translate(0, -2);
  fill(g, light, pad);
}
