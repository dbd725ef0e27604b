import type { SKRSContext2D } from '@napi-rs/canvas';
import { TOWN_SIZE } from '../../../src/hud/town/houses.ts';
import type { Hex } from '../draw/colour.ts';
import { oval } from '../draw/outline.ts';
import { fill } from '../draw/paint.ts';
import { Random } from '../draw/random.ts';

const ridge = (random: Random, y: number, rise: number, length: number): string => {
  const starts = [random.between(0, 9), random.between(0, 9)] as const;
  const points = Array.from({ length: 101 }, (_, i) => {
    const x = (i / 100) * TOWN_SIZE.width;
    return `${x} ${y - rise * (Math.sin(x / length + starts[0]) * 0.6 + Math.sin((x / length) * 2.7 + starts[1]) * 0.4)}`;
  });
  return `M${points.join('L')}V${y + 120}H0Z`;
};

/** Draws the hills beyond the wall, which fade into the evening light. */
export function drawSkyline(g: SKRSContext2D): void {
  const random = new Random('skyline');
  const haze = g.createLinearGradient(0, 90, 0, 260);
  haze.addColorStop(0, '#fbe9c6f0');
  haze.addColorStop(1, '#fbe9c600');
  g.fillStyle = haze;
  g.fillRect(0, 90, TOWN_SIZE.width, 170);
  const sky = g.createLinearGradient(0, 0, 0, 130);
  for (const [place, colour] of [
    [0, '#7fb8dc'],
    [0.55, '#c4e0e4'],
    [1, '#ffeecb'],
  ] as const)
    sky.addColorStop(place, colour);
  g.fillStyle = sky;
  g.fillRect(0, 0, TOWN_SIZE.width, 112);
  for (let i = 0; i < 7; i++) {
    const [x, y] = [random.between(0, TOWN_SIZE.width), random.between(14, 52)];
    const cloud = [0, 1, 2, 3, 4].map((part) =>
      oval(x + part * 26, y - (part % 2) * 7, 30 - Math.abs(part - 2) * 5, 10),
    );
    fill(g, '#fffaf0b8', cloud.join(''));
  }
  const layers: readonly (readonly [y: number, rise: number, length: number, colour: Hex])[] = [
    [84, 26, 150, '#b4cfdf'],
    [100, 18, 110, '#a3c9c4'],
    [116, 12, 90, '#a9cfa2'],
  ];
  for (const [y, rise, length, colour] of layers) {
    g.save();
    g.beginPath();
    g.rect(0, 0, TOWN_SIZE.width, 146);
    g.clip();
    fill(g, colour, ridge(random, y, rise, length));
    g.restore();
  }
  for (let x = 0; x < TOWN_SIZE.width; x += random.between(9, 22)) {
    const y = random.between(128, 172);
    const size = 7 + (y - 120) * 0.16;
    fill(g, y < 148 ? '#8fbd98' : '#7db082', oval(x, y, size, size * 0.8));
    fill(g, '#b4d6a2', oval(x - 2, y - 3, size * 0.6, size * 0.4));
  }
}
