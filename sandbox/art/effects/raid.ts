import type { SKRSContext2D } from '@napi-rs/canvas';
import type { MaterialName } from '../../../src/ui/kit/theme.ts';
import type { Hex } from '../draw/colour.ts';
import { oval, roundedBox } from '../draw/outline.ts';
import { fill, line, paint } from '../draw/paint.ts';
import { drawShape } from '../icons/shapes.ts';
import type { Keys, Pair, Rig } from '../rig/rig.ts';
import { SHAPES } from './shapes.ts';

type Draw = (g: SKRSContext2D) => void;

const drawIconSign =
  (shape: string, material: MaterialName): Draw =>
  (g) =>
    g.drawImage(drawShape({ shape, material }, SIGN_SIZE * 4), -SIGN_SIZE / 2, -SIGN_SIZE / 2, SIGN_SIZE, SIGN_SIZE);

/** Golden tree with apples. */
const orchard: Draw = (g) => {
  drawIconSign('fruit-tree', 'gold')(g);
  const apples = [
    [-10, -11],
    [1, -15],
    [11, -9],
    [-1, -6],
    [-13, -3],
    [9, -1],
  ].map(([x, y]) => oval(x!, y!, 2.7));
  line(g, '#5a1f2a', 1.6, apples.join(''));
  fill(g, '#e0463a', apples.join(''));
};

/** Bell that hangs over the gate which it opens. */
const bell: Draw = (g) =>
  paint<never>(
    g,
    [
      ['form', '#a8722c', oval(0, 16, 6, 5), { edge: 2 }],
      ['form', '#f3cb6d', roundedBox(-3, -23, 6, 8, 2), { edge: 2 }],
      [
        'form',
        '#f0b848',
        'M0 -19C11 -19 13 -10 13.6 0Q14 8 20 13Q19 16 15 16H-15Q-19 16 -20 13Q-14 8 -13.6 0C-13 -10 -11 -19 0 -19',
        { edge: 2.2, light: [2.4, -2] },
      ],
      ['fill', '#fff0bc', 'M-9 -9Q-6 -16 -2 -16Q-6 -8 -7 6L-11 9Q-10 -2 -9 -9'],
      ['line', '#a8722c', 1.6, 'M-15 11H15'],
      ['fill', '#ffffff', 'M1 -11L3 -3L10 -1L3 1L1 9L-1 1L-8 -1L-1 -3Z'],
    ],
    {},
  );

/** Signs of the first three raids, and the bell that is cast for the last one, each with its light. */
const signs: readonly (readonly [draw: Draw, light: Hex])[] = [
  [drawIconSign('stone-tower', 'sapphire'), '#5cd0e8a0'],
  [orchard, '#ff9a4ca0'],
  [drawIconSign('bookshelf', 'amethyst'), '#b48cffa0'],
  [bell, '#ffd35ca0'],
];

const SIGN_SIZE = 48;
const LOOP_SECONDS = 2.4;

const sizeOf = (size: number): Pair => [size, size];
const pulseKeys = (small: number, large: number): Keys<Pair> => [
  [0, sizeOf(small)],
  [LOOP_SECONDS / 2, sizeOf(large)],
  [LOOP_SECONDS, sizeOf(small)],
];

/** Animated sign on the button of a raid, by the raid's number from 1 on. The origin is in its middle. */
export function raidSign(number: number): Rig {
  const [sign, light] = signs[number - 1] ?? signs[0]!;
  const bones = ['glow', 'sign', 'glint'];
  return {
    parts: {
      glow: SHAPES.glow,
      sign,
      glint: SHAPES.star,
    },
    bones: [{ name: 'root' }, ...bones.map((name) => ({ name, parent: 'root' }))],
    slots: [
      { name: 'glow', bone: 'glow', parts: ['glow'], glow: true, tint: light },
      { name: 'sign', bone: 'sign', parts: ['sign'] },
      { name: 'glint', bone: 'glint', parts: ['glint'], glow: true },
    ],
    movements: {
      animation: {
        bones: {
          glow: { size: pulseKeys(0.42, 0.56) },
          sign: {
            size: pulseKeys(0.96, 1.06),
            turn: [
              [0, -4],
              [LOOP_SECONDS / 2, 4],
              [LOOP_SECONDS, -4],
            ],
          },
          glint: {
            move: [[0, [12, 14]]],
            size: [
              [0, sizeOf(0.01)],
              [1.5, sizeOf(0.01), 'out'],
              [1.75, sizeOf(0.45)],
              [2.1, sizeOf(0.01)],
            ],
          },
        },
      },
    },
    scale: [1, 1],
    size: { width: SIGN_SIZE, height: SIGN_SIZE },
  };
}
