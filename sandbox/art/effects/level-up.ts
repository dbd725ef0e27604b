import type { SKRSContext2D } from '@napi-rs/canvas';
import { Random } from '../draw/random.ts';
import type { Keys, Pair, Rig } from '../rig/rig.ts';
import { drawLaurel, drawRays } from './celebration.ts';
import { SHAPES } from './shapes.ts';

/** Direction in which the light runs in from each edge of the screen, y upward. */
const inwardDirections = { up: [0, -1], down: [0, 1], left: [1, 0], right: [-1, 0] } as const;
export type Edge = keyof typeof inwardDirections;

const EDGE_LENGTHS = { across: 750, down: 1334 };
const LIGHT_DEPTH = 84;
const GLINT_COUNT = 9;
const END_SECONDS = 1.5;
const GOLD = '#f6b93b';

const sizeOf = (size: number): Pair => [size, size];

/** Size of the strip of light as drawn. The strip is stretched along the edge. */
const BAND_SIZE = 40;
const drawBand =
  ([x, y]: readonly [number, number]) =>
  (g: SKRSContext2D): void => {
    const shine = g.createLinearGradient(0, 0, x * BAND_SIZE, -y * BAND_SIZE);
    shine.addColorStop(0, 'rgba(255, 255, 255, 1)');
    shine.addColorStop(0.35, 'rgba(255, 255, 255, 0.5)');
    shine.addColorStop(1, 'rgba(255, 255, 255, 0)');
    g.fillStyle = shine;
    if (x) g.fillRect(Math.min(0, x * BAND_SIZE), -BAND_SIZE / 2, BAND_SIZE, BAND_SIZE);
    else g.fillRect(-BAND_SIZE / 2, Math.min(0, -y * BAND_SIZE), BAND_SIZE, BAND_SIZE);
  };

const glowKeys = (strength: string): Keys<`#${string}`> => [
  [0, `${GOLD}00`, 'out'],
  [0.25, `${GOLD}${strength}`],
  [0.8, `${GOLD}${strength}`, 'in'],
  [END_SECONDS, `${GOLD}00`],
];

/** Golden light that runs in from an edge of the screen. The origin is in the middle of that edge. */
export function levelUpEdge(edge: Edge): Rig {
  const [x, y] = inwardDirections[edge];
  const length = x ? EDGE_LENGTHS.down : EDGE_LENGTHS.across;
  const stretched = (deep: number): Pair =>
    x ? [deep / BAND_SIZE, length / BAND_SIZE] : [length / BAND_SIZE, deep / BAND_SIZE];
  const runsIn: Keys<Pair> = [
    [0, stretched(LIGHT_DEPTH * 0.2), 'out'],
    [0.3, stretched(LIGHT_DEPTH)],
    [END_SECONDS, stretched(LIGHT_DEPTH * 0.6)],
  ];
  const random = new Random(edge);
  const glints = Array.from({ length: GLINT_COUNT }, (_, i) => {
    const along = ((i + 0.5) / GLINT_COUNT - 0.5) * length + random.between(-30, 30);
    const [deep, start, size] = [random.between(20, 60), random.between(0.1, 0.7), random.between(0.5, 1.1)];
    const place = (far: number): Pair => [x ? x * far : along, y ? y * far : along];
    return {
      move: [
        [0, place(deep), 'out'],
        [END_SECONDS, place(deep + 90)],
      ] as Keys<Pair>,
      size: [
        [0, sizeOf(0.01)],
        [start, sizeOf(0.01), 'out'],
        [start + 0.2, sizeOf(size)],
        [start + 0.6, sizeOf(0.01)],
      ] as Keys<Pair>,
    };
  });
  // The band is drawn twice: first covering, so that it is golden on snow too, and then as light.
  return {
    parts: { band: drawBand([x, y]), glint: SHAPES.star },
    bones: [
      { name: 'root' },
      { name: 'band', parent: 'root' },
      ...glints.map((_, i) => ({ name: `glint${i}`, parent: 'root' })),
    ],
    slots: [
      { name: 'cover', bone: 'band', parts: ['band'], tint: `${GOLD}00` },
      { name: 'shine', bone: 'band', parts: ['band'], tint: `${GOLD}00`, glow: true },
      ...glints.map((_, i) => ({ name: `glint${i}`, bone: `glint${i}`, parts: ['glint'], glow: true })),
    ],
    movements: {
      animation: {
        bones: { band: { size: runsIn }, ...Object.fromEntries(glints.map((track, i) => [`glint${i}`, track])) },
        slots: { cover: { colour: glowKeys('70') }, shine: { colour: glowKeys('50') } },
      },
    },
    scale: [1, 1],
    size: { width: x ? LIGHT_DEPTH : length, height: x ? length : LIGHT_DEPTH },
  };
}

/** Wreath with rays behind it, into which the client writes the new level. The origin is in its middle. */
export function levelUpWreath(): Rig {
  const LAST = 2.3;
  const comes: Keys<Pair> = [
    [0, sizeOf(0.3), 'out'],
    [0.25, sizeOf(1.12)],
    [0.4, sizeOf(1)],
    [1.9, sizeOf(1), 'in'],
    [LAST, sizeOf(1.2)],
  ];
  const fades = (full: `#${string}`): Keys<`#${string}`> => [
    [0, '#ffffff00'],
    [0.15, full],
    [1.9, full],
    [LAST, '#ffffff00'],
  ];
  const half = (away: number) => ({
    turn: [
      [0, away, 'out'],
      [0.4, 0],
    ] as Keys<number>,
  });
  return {
    parts: { glow: SHAPES.glow, rays: drawRays, left: (g) => drawLaurel(g, -1), right: (g) => drawLaurel(g, 1) },
    bones: [
      { name: 'root' },
      { name: 'middle', parent: 'root' },
      { name: 'rays', parent: 'middle' },
      { name: 'glow', parent: 'middle' },
      { name: 'left', parent: 'middle' },
      { name: 'right', parent: 'middle' },
    ],
    slots: [
      { name: 'glow', bone: 'glow', parts: ['glow'], glow: true, tint: '#ffd66b00' },
      { name: 'rays', bone: 'rays', parts: ['rays'], glow: true, tint: '#ffe9b000' },
      { name: 'left', bone: 'left', parts: ['left'], tint: '#ffffff00' },
      { name: 'right', bone: 'right', parts: ['right'], tint: '#ffffff00' },
    ],
    movements: {
      animation: {
        bones: {
          middle: { size: comes },
          rays: {
            size: [[0, sizeOf(2)]],
            turn: [
              [0, 0, 'even'],
              [LAST, -40],
            ],
          },
          glow: { size: [[0, sizeOf(3.4)]] },
          left: half(-60),
          right: half(60),
        },
        slots: {
          glow: { colour: fades('#ffd66bb0') },
          rays: { colour: fades('#ffe9b0a0') },
          left: { colour: fades('#ffffffff') },
          right: { colour: fades('#ffffffff') },
        },
      },
    },
    scale: [1.1, 1.1],
    size: { width: 260, height: 260 },
  };
}
