import { castle } from '../../../src/ui/kit/art/castle.ts';
import type { Hex } from '../draw/colour.ts';
import { Random } from '../draw/random.ts';
import {
  circle,
  type Drawing,
  fade,
  filledShape,
  glow,
  lamp,
  land,
  placeAt,
  puff,
  rect,
  SIZE,
  strokedShape,
  waves,
} from '../homes/shapes.ts';

const MOON = { x: 640, y: 420, r: 116 };
const HORIZON_Y = 700;

const stars = (random: Random): Drawing =>
  Array.from({ length: 60 }, () =>
    filledShape(
      circle(random.between(0, SIZE.width), random.between(0, 460), random.between(1.4, 4)),
      '#fff3d2',
      random.between(0.3, 0.9),
    ),
  );

const moon: Drawing = [
  ...glow(MOON.x, MOON.y, MOON.r * 2.4, '#fff3d2'),
  filledShape(circle(MOON.x, MOON.y, MOON.r), fade(300, 540, '#fffcee', '#f5dfae')),
  filledShape(circle(600, 390, 16) + circle(622, 474, 24) + circle(704, 436, 18), '#e8ce97', 0.5),
];

/** Moonlight on the water, broader and more broken in the foreground. */
const moonlightOnWater = (random: Random): Drawing =>
  Array.from({ length: 34 }, (_, i) => {
    const y = HORIZON_Y + 8 + i * 9 + i * i * 0.28;
    const half = 26 + i * 3.4;
    const x = MOON.x + random.between(-half, half) * 0.7;
    return strokedShape(`M${x - half} ${y}H${x + half * random.between(0.4, 1)}`, '#ffe9b0', 3 + i * 0.16, 0.5);
  });

const waveCrests = (random: Random, colour: Hex): Drawing =>
  Array.from({ length: 70 }, () => {
    const y = random.between(HORIZON_Y + 30, SIZE.height);
    const size = 6 + (y - HORIZON_Y) * 0.05;
    const x = random.between(0, SIZE.width);
    return strokedShape(`M${x - size} ${y}q${size / 2} ${-size / 2} ${size} 0t${size} 0`, colour, 2 + size / 16, 0.5);
  });

/** Island with a castle. */
const shore: Drawing = [
  placeAt(250, HORIZON_Y + 6, castle, 1.7),
  ...land(waves(690, [22, 900, 60], [6, 210, 0]), '#4f5f9c', '#3c4a86', 20),
];

/** Background of the journey by ship: the sea at night. */
export function moonlitSea(): Drawing {
  const random = new Random('moonlit sea');
  return [
    filledShape(rect(0, 0, SIZE.width, HORIZON_Y), fade(0, HORIZON_Y + 40, '#1b2350', '#5d6fb0', '#f5cfa5')),
    ...stars(random),
    ...moon,
    ...[
      [160, 300, 0.9],
      [860, 560, 0.8],
      [420, 560, 0.55],
    ].map(([x, y, scale]) => placeAt(x!, y!, puff(random, 280, 80, '#8a92c6'), scale)),
    ...shore,
    ...lamp(118, 640, 7),
    ...land(() => HORIZON_Y, '#5a78b4', '#1c2b5e', 620, '#c9d2ec'),
    ...moonlightOnWater(random),
    ...waveCrests(random, '#a9c4ea'),
  ];
}
