import type { SKRSContext2D } from '@napi-rs/canvas';
import { oval, type Part } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import { Random } from '../draw/random.ts';
import type { Keys, Pair, Rig } from '../rig/rig.ts';

/** Direction in which the arms reach from each edge of the screen, y upward. */
const inwardDirections = { up: [0, -1], down: [0, 1], left: [1, 0], right: [-1, 0] } as const;

/** Lengths of the screen's edges in game pixels. */
const EDGE_LENGTHS = { across: 750, down: 1334 };

/**
 * An arm: its position from the middle of the edge as a part of the edge's length, its size, and by how many degrees it
 * leans towards the end of the edge.
 */
type ArmPlace = readonly [along: number, size: number, lean?: number];

/** Arms at each edge. Long ones stand only where they hide no buttons and panels. */
const armPlaces: Readonly<Record<keyof typeof inwardDirections, readonly ArmPlace[]>> = {
  up: [
    [-0.5, 0.4, 34],
    [-0.03, 0.3, -10],
    [0.32, 0.34, 6],
    [0.5, 0.4, -34],
  ],
  down: [
    [-0.5, 0.36, 30],
    [-0.1, 0.22],
    [0.245, 0.4, -4],
    [0.5, 0.34, -30],
  ],
  left: [
    [-0.25, 0.24],
    [-0.08, 0.6, -26],
    [-0.03, 1.05, -6],
    [0.02, 0.9, 14],
    [0.07, 0.56, 34],
    [0.36, 0.6, -8],
    [0.39, 0.86, 8],
    [0.42, 0.5, 26],
  ],
  right: [
    [-0.37, 0.26],
    [-0.16, 0.2],
    [0.05, 0.42, 10],
    [0.07, 0.3, 30],
    [0.36, 0.66, -14],
    [0.39, 1, 4],
    [0.415, 0.64, 24],
  ],
};

const LOOP_SECONDS = 4;
const BAND_SIZE = 40;
const BAND_DEPTH = 24;

/** Points along an arm from its root to the tip, ever thinner and more bent. */
const spine = (() => {
  const STEPS = 26;
  let [x, y, heading] = [0, 14, 0.16];
  return Array.from({ length: STEPS + 1 }, (_, i) => {
    const part = i / STEPS;
    const point = { x, y, heading, half: 15 * (1 - part) ** 0.8 + 1.6 };
    heading += part < 0.36 ? -0.05 : 0.04 + 0.42 * (part - 0.3) ** 1.3;
    x += Math.sin(heading) * 5.4;
    y -= Math.cos(heading) * 5.4;
    return point;
  });
})();

const pointsBeside = (side: number, from = 0, to = spine.length): string[] =>
  spine
    .slice(from, to)
    .map(({ x, y, heading, half }) => `${x + Math.cos(heading) * half * side} ${y + Math.sin(heading) * half * side}`);

const suckers = spine.flatMap(({ x, y, heading, half }, i) =>
  i % 2 && i > 3 && i < 22
    ? oval(x + Math.cos(heading) * half * 0.5, y + Math.sin(heading) * half * 0.5, half * 0.26, half * 0.32)
    : [],
);

const arm: Part<never> = [
  ['fill', '#140c2a', `M${[...pointsBeside(-1), ...pointsBeside(1).reverse()].join('L')}Z`],
  ['fill', '#2a1850', `M${[...pointsBeside(-0.9), ...pointsBeside(-0.2).reverse()].join('L')}Z`],
  ['line', '#8a5ae0', 1.8, `M${pointsBeside(-0.86, 2).join('L')}`],
  ['fill', '#6a44b4', suckers.join('')],
];

const drawArm =
  ([x, y]: Pair, isMirrored: boolean) =>
  (g: SKRSContext2D): void => {
    g.rotate(Math.atan2(x, y));
    if (isMirrored) g.scale(-1, 1);
    paint<never>(g, arm, {});
  };

/** Dark gradient from which the arms reach out. Stretched along the edge. */
const dark =
  ([x, y]: Pair) =>
  (g: SKRSContext2D): void => {
    const fading = g.createLinearGradient(0, 0, x * BAND_SIZE, -y * BAND_SIZE);
    fading.addColorStop(0, 'rgba(18, 11, 38, 0.6)');
    fading.addColorStop(0.3, 'rgba(30, 16, 62, 0.34)');
    fading.addColorStop(1, 'rgba(58, 28, 110, 0)');
    g.fillStyle = fading;
    if (x) g.fillRect(Math.min(0, x * BAND_SIZE), -BAND_SIZE / 2, BAND_SIZE, BAND_SIZE);
    else g.fillRect(-BAND_SIZE / 2, Math.min(0, -y * BAND_SIZE), BAND_SIZE, BAND_SIZE);
  };

/** Black arms that reach in from an edge of the screen. The origin is in the middle of that edge. */
export function abyssArms(edge: keyof typeof inwardDirections): Rig {
  const inward = inwardDirections[edge];
  const [x] = inward;
  const length = x ? EDGE_LENGTHS.down : EDGE_LENGTHS.across;
  const random = new Random(`${edge} arms`);
  // Leaning towards the end of an edge is a turn to the left on two edges, and to the right on the others.
  const away = edge === 'up' || edge === 'right' ? 1 : -1;
  const arms = armPlaces[edge].map(([along, reach, lean = 0], i) => {
    const [sway, start] = [random.between(5, 9), random.between(0, 1)];
    // Keyframes of one loop, in which an arm stretches twice and never stands still.
    const keys = <Value>(value: (phase: number) => Value): Keys<Value> =>
      Array.from({ length: 9 }, (_, step) => [
        (step / 8) * LOOP_SECONDS,
        value((start + step / 8) * 2 * Math.PI),
        'even',
      ]);
    return {
      bone: { name: `arm${i}`, parent: 'root', x: x ? 0 : along * length, y: x ? -along * length : 0 },
      slot: { name: `arm${i}`, bone: `arm${i}`, parts: [i % 2 ? 'arm' : 'mirrored'] },
      track: {
        turn: keys((phase) => lean * away + sway * Math.sin(phase)),
        size: keys((phase): Pair => {
          const far = reach * (1 + 0.08 * Math.sin(2 * phase + 1));
          return x ? [far, reach] : [reach, far];
        }),
      },
    };
  });
  const deep = (part: number): Pair =>
    x ? [(BAND_DEPTH * part) / BAND_SIZE, length / BAND_SIZE] : [length / BAND_SIZE, (BAND_DEPTH * part) / BAND_SIZE];
  return {
    parts: { dark: dark(inward), arm: drawArm(inward, false), mirrored: drawArm(inward, true) },
    bones: [{ name: 'root' }, { name: 'dark', parent: 'root' }, ...arms.map(({ bone }) => bone)],
    slots: [{ name: 'dark', bone: 'dark', parts: ['dark'] }, ...arms.map(({ slot }) => slot)],
    movements: {
      animation: {
        bones: {
          dark: {
            size: [
              [0, deep(1)],
              [LOOP_SECONDS / 2, deep(1.35)],
              [LOOP_SECONDS, deep(1)],
            ],
          },
          ...Object.fromEntries(arms.map(({ bone, track }) => [bone.name, track])),
        },
      },
    },
    scale: [1, 1],
    size: { width: x ? BAND_DEPTH : length, height: x ? length : BAND_DEPTH },
  };
}
