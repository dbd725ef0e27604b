import type { SKRSContext2D } from '@napi-rs/canvas';
import { oval, roundedBox } from '../draw/outline.ts';
import { fill, line } from '../draw/paint.ts';

// White shapes of light, which the slot that shows them tints.

const WHITE = '#ffffff';
const whiteWithAlpha = (alpha: number) => `rgba(255, 255, 255, ${alpha})`;
type Stops = readonly (readonly [place: number, alpha: number])[];

function drawDisc(g: SKRSContext2D, stops: Stops): void {
  const shine = g.createRadialGradient(0, 0, 0, 0, 0, 64);
  for (const [place, alpha] of stops) shine.addColorStop(place, whiteWithAlpha(alpha));
  g.fillStyle = shine;
  g.fillRect(-64, -64, 128, 128);
}

function fillGradient(
  g: SKRSContext2D,
  [x0, y0, x1, y1]: readonly [number, number, number, number],
  stops: Stops,
): void {
  const shine = g.createLinearGradient(x0, y0, x1, y1);
  for (const [place, alpha] of stops) shine.addColorStop(place, whiteWithAlpha(alpha));
  g.fillStyle = shine;
}

/** Draws the trail of a swung weapon: thin behind, thick near its leading end, fading backwards. */
export function drawSickle(g: SKRSContext2D, radius: number, thickness: number): void {
  const [from, to, steps] = [-2.18, 0.52, 48];
  const length = (to - from + 0.2) / (2 * Math.PI);
  const shine = g.createConicGradient(from - 0.1, 0, 0);
  const stops: Stops = [
    [0, 0],
    [length * 0.45, 0.5],
    [length * 0.8, 1],
    [length, 1],
    [1, 0],
  ];
  for (const [place, alpha] of stops) shine.addColorStop(place, whiteWithAlpha(alpha));
  g.fillStyle = shine;
  g.beginPath();
  const edge = (i: number, depth: number) => {
    const angle = from + ((to - from) * i) / steps;
    g.lineTo(Math.cos(angle) * (radius - depth), Math.sin(angle) * (radius - depth));
  };
  for (let i = 0; i <= steps; i++) edge(i, 0);
  for (let i = steps; i >= 0; i--) edge(i, thickness * Math.sin(Math.PI * (i / steps) ** 1.35) ** 1.2 + 0.6);
  g.fill();
}

/** Draws the trail of a thrust. */
export function drawLance(g: SKRSContext2D): void {
  fillGradient(
    g,
    [-50, 0, 50, 0],
    [
      [0, 0],
      [1, 1],
    ],
  );
  g.beginPath();
  g.moveTo(-50, 0);
  g.quadraticCurveTo(10, -13, 56, 0);
  g.quadraticCurveTo(10, 13, -50, 0);
  g.fill();
}

/** Draws three curling arms. They look the same after a third of a turn, so a loop only needs that much. */
function drawSwirl(g: SKRSContext2D, radius: number, width: number): void {
  for (let arm = 0; arm < 3; arm++) {
    let path = '';
    for (let step = 0; step <= 24; step++) {
      const angle = (arm * 2 * Math.PI) / 3 + step * 0.13;
      const reach = (radius * (step + 1)) / 25;
      path += `${step ? 'L' : 'M'}${Math.cos(angle) * reach} ${Math.sin(angle) * reach}`;
    }
    line(g, WHITE, width, path);
  }
}

function drawRune(g: SKRSContext2D): void {
  line(g, WHITE, 2.5, oval(0, 0, 62) + oval(0, 0, 52));
  const corner = (i: number) => `${Math.sin((i * Math.PI) / 3) * 50} ${Math.cos((i * Math.PI) / 3) * 50}`;
  line(g, WHITE, 3, `M${corner(0)}L${corner(2)}L${corner(4)}ZM${corner(1)}L${corner(3)}L${corner(5)}Z`);
  for (let tick = 0; tick < 12; tick++) {
    g.save();
    g.rotate((tick * Math.PI) / 6);
    line(g, WHITE, 3, `M0 -60L${tick % 2 ? 3 : -3} -57L0 -54`);
    g.restore();
  }
  drawSwirl(g, 19, 3);
}

function drawBeam(g: SKRSContext2D): void {
  for (let x = -24; x < 24; x++) {
    const thick = 1 - (x / 24) ** 2;
    const foot = 6 * Math.sqrt(thick);
    fillGradient(
      g,
      [0, -48, 0, foot],
      [
        [0, 0],
        [1, 0.25 + 0.75 * thick ** 2],
      ],
    );
    g.fillRect(x, -48, 1, 48 + foot);
  }
}

// biome-ignore format: a table, one key or row to a line
export const SHAPES = {
  glow: (g) => drawDisc(g, [[0, 1], [0.25, 0.62], [0.6, 0.17], [1, 0]]),
  ring: (g) => drawDisc(g, [[0, 0], [0.66, 0], [0.84, 0.35], [0.9, 1], [0.94, 1], [1, 0]]),
  disc: (g) => drawDisc(g, [[0, 0.5], [0.8, 0.62], [0.94, 0.95], [0.97, 0]]),
  sickle: (g) => drawSickle(g, 64, 25),
  swirl: (g) => drawSwirl(g, 52, 9),
  rune: drawRune,
  beam: drawBeam,
  star: (g) => fill(g, WHITE, 'M0 -34L3.5 -3.5L22 0L3.5 3.5L0 34L-3.5 3.5L-22 0L-3.5 -3.5Z'),
  shard: (g) => fill(g, WHITE, 'M-16 0L0 -5L16 0L0 5Z'),
  puff: (g) => fill(g, WHITE, oval(0, 0, 14) + oval(-12, 4, 10) + oval(12, 5, 10) + oval(4, -9, 10) + oval(-7, -7, 9)),
  cross: (g) => fill(g, WHITE, roundedBox(-4, -13, 8, 26, 2.5) + roundedBox(-13, -4, 26, 8, 2.5)),
  arrow: (g) => fill(g, WHITE, 'M-20 -30L0 -22L20 -30L0 2Z'),
  streak: (g) => {
    fillGradient(g, [-60, 0, 20, 0], [[0, 0], [1, 1]]);
    g.beginPath();
    g.moveTo(-60, 0);
    g.quadraticCurveTo(6, -11, 20, 0);
    g.quadraticCurveTo(6, 11, -60, 0);
    g.fill();
  },
  // The following shapes are stretched between bones: a square of 64 whose left side begins at 0.
  bar: (g) => {
    fillGradient(g, [0, -32, 0, 32], [[0, 0], [0.3, 0.35], [0.42, 1], [0.58, 1], [0.7, 0.35], [1, 0]]);
    g.fillRect(0, -32, 64, 64);
  },
} satisfies Record<string, (g: SKRSContext2D) => void>;
