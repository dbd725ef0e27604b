import type { SKRSContext2D } from '@napi-rs/canvas';
import { Random } from '../draw/random.ts';
import type { Keys, Pair, Rig } from '../rig/rig.ts';
import { laurel, rays } from './celebration.ts';
import { SHAPES } from './shapes.ts';

/** Where the light runs in from, as seen from the middle of that edge: y upward. */
const sides = { up: [0, -1], down: [0, 1], left: [1, 0], right: [-1, 0] } as const;
export type Edge = keyof typeof sides;

const LONG = { across: 750, down: 1334 };
const DEEP = 84;
const GLINTS = 9;
const END = 1.5;
const GOLD = '#f6b93b';

const same = (size: number): Pair => [size, size];

/** A strip of light that is full at the edge, so many units wide: it is stretched to its length. */
const BAND = 40;
const band =
  ([x, y]: readonly [number, number]) =>
  (g: SKRSContext2D): void => {
    const shine = g.createLinearGradient(0, 0, x * BAND, -y * BAND);
    shine.addColorStop(0, 'rgba(255, 255, 255, 1)');
    shine.addColorStop(0.35, 'rgba(255, 255, 255, 0.5)');
    shine.addColorStop(1, 'rgba(255, 255, 255, 0)');
    g.fillStyle = shine;
    if (x) g.fillRect(Math.min(0, x * BAND), -BAND / 2, BAND, BAND);
    else g.fillRect(-BAND / 2, Math.min(0, -y * BAND), BAND, BAND);
  };

const glow = (strength: string): Keys<`#${string}`> => [
  [0, `${GOLD}00`, 'out'],
  [0.25, `${GOLD}${strength}`],
  [0.8, `${GOLD}${strength}`, 'in'],
  [END, `${GOLD}00`],
];

/** Gold that runs in from an edge of the screen. Its feet are in the middle of that edge. */
export function levelUpEdge(edge: Edge): Rig {
  const [x, y] = sides[edge];
  const length = x ? LONG.down : LONG.across;
  const stretched = (deep: number): Pair => (x ? [deep / BAND, length / BAND] : [length / BAND, deep / BAND]);
  const runsIn: Keys<Pair> = [
    [0, stretched(DEEP * 0.2), 'out'],
    [0.3, stretched(DEEP)],
    [END, stretched(DEEP * 0.6)],
  ];
  const random = new Random(edge);
  const glints = Array.from({ length: GLINTS }, (_, i) => {
    const along = ((i + 0.5) / GLINTS - 0.5) * length + random.between(-30, 30);
    const [deep, start, size] = [random.between(20, 60), random.between(0.1, 0.7), random.between(0.5, 1.1)];
    const place = (far: number): Pair => [x ? x * far : along, y ? y * far : along];
    return {
      move: [
        [0, place(deep), 'out'],
        [END, place(deep + 90)],
      ] as Keys<Pair>,
      size: [
        [0, same(0.01)],
        [start, same(0.01), 'out'],
        [start + 0.2, same(size)],
        [start + 0.6, same(0.01)],
      ] as Keys<Pair>,
    };
  });
  // It covers before it shines, so that it is golden on snow too.
  return {
    parts: { band: band([x, y]), glint: SHAPES.star },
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
        slots: { cover: { colour: glow('70') }, shine: { colour: glow('50') } },
      },
    },
    scale: [1, 1],
    size: { width: x ? DEEP : length, height: x ? length : DEEP },
  };
}

/** A wreath with rays behind it; the client writes the level into it. Its feet are in its middle. */
export function levelUpWreath(): Rig {
  const LAST = 2.3;
  const comes: Keys<Pair> = [
    [0, same(0.3), 'out'],
    [0.25, same(1.12)],
    [0.4, same(1)],
    [1.9, same(1), 'in'],
    [LAST, same(1.2)],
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
    parts: { glow: SHAPES.glow, rays, left: (g) => laurel(g, -1), right: (g) => laurel(g, 1) },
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
            size: [[0, same(2)]],
            turn: [
              [0, 0, 'even'],
              [LAST, -40],
            ],
          },
          glow: { size: [[0, same(3.4)]] },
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
