import { oval, type Part } from '../draw/outline.ts';
import type { Pair, Rig, Track } from '../rig/rig.ts';
import { crossingMove, evenKeys, paintedParts, singleAnimation, slotsNamed } from './vehicle.ts';

const SCALE = 2;
const HALF_WIDTH = 135;

const colours = {
  wood: '#a5673b',
  sail: '#f6ecd4',
  red: '#c2473f',
  gold: '#e8b552',
  glass: '#ffe9a0',
} as const;

const parts: Readonly<Record<string, Part<keyof typeof colours>>> = {
  hull: [
    [
      'form',
      'wood',
      'M-106 -62L-78 -60L-74 -44Q0 -30 76 -46L112 -58Q108 -4 72 18L-70 18Q-100 0 -106 -62Z',
      {
        light: [4, -5],
        on: [
          ['line', 'wood-40', 2, 'M-104 -26Q0 -10 106 -30M-98 -10Q0 6 98 -14'],
          ['line', 'gold', 6, 'M-108 -52L-76 -48L-74 -38Q0 -24 78 -40L116 -52'],
        ],
      },
    ],
    ['form', 'glass', oval(-44, -12, 5.5) + oval(-12, -9, 5.5) + oval(20, -9, 5.5) + oval(52, -13, 5.5), { edge: 2 }],
  ],
  lantern: [
    ['line', 'ink', 4, 'M0 0L-4 -22'],
    ['form', 'glass', 'M-10 -36H2L4 -22H-12Z', { edge: 2 }],
    ['form', 'gold', 'M-13 -36L-4 -45L5 -36Z', { edge: 2 }],
  ],
  prow: [['horn', 0, 0, 54, 7, 58]],
  mast: [['form', 'wood-20', 'M-4 0L-3 -122L3 -122L4 0Z', { light: [2, 0] }]],
  sail: [
    [
      'form',
      'sail',
      'M-46 -46Q0 -52 46 -46Q72 0 54 44Q4 34 -44 44Q-18 0 -46 -46Z',
      { light: [4, -4], on: [['line', 'red', 15, 'M-52 -22Q10 -30 70 -22M-40 18Q12 10 74 18']] },
    ],
    ['line', 'wood-30', 6, 'M-52 -47L52 -47'],
  ],
  jib: [['form', 'sail', 'M0 0L4 -88Q38 -40 62 -10Q30 -8 0 0Z', { light: [4, -3] }]],
  flag: [['form', 'red', 'M0 -7Q18 -13 34 -5Q46 0 58 -4Q44 6 34 7Q18 2 0 9Z', { edge: 2, light: [1, -2] }]],
  /** Bow wave, and the wake behind the ship. */
  wave: [
    [
      'fill',
      '#2f4f8c',
      'M-122 12Q-100 -2 -78 4Q-50 -6 -26 3Q0 -6 26 3Q52 -8 78 0Q98 -12 116 -8Q124 4 126 12Q0 34 -122 12Z',
    ],
    ['line', '#dff0f6', 4, 'M-150 9Q-120 -2 -78 4Q-50 -6 -26 3Q0 -6 26 3Q52 -8 78 0Q98 -12 118 -9'],
    ['line', '#dff0f6@0.5', 3, 'M-176 16H-140M-122 17H-60M-30 20H30M56 16H100'],
  ],
};

const rocking = (degrees: number, times: number, delay = 0): Track => ({
  turn: evenKeys(times * 8, (part) => degrees * Math.sin((part * times - delay) * 2 * Math.PI)),
});

/** Ship that carries travellers over the sea. */
export const ship = (): Rig => ({
  parts: paintedParts(parts, colours),
  bones: [
    { name: 'root' },
    { name: 'all', parent: 'root' },
    { name: 'hull', parent: 'all', y: 10 },
    { name: 'lantern', parent: 'hull', x: -92, y: 60 },
    { name: 'mast', parent: 'hull', x: -14, y: 36 },
    { name: 'sail', parent: 'mast', x: 4, y: 66 },
    { name: 'flag', parent: 'mast', y: 118 },
    { name: 'jib', parent: 'hull', x: 40, y: 44 },
    { name: 'prow', parent: 'hull', x: 100, y: 46 },
    { name: 'wave', parent: 'all' },
  ],
  slots: slotsNamed('flag', 'mast', 'jib', 'sail', 'prow', 'lantern', 'hull', 'wave'),
  movements: singleAnimation({
    all: { move: crossingMove(HALF_WIDTH + 50, SCALE) },
    hull: { ...rocking(3.5, 2), move: evenKeys(16, (part): Pair => [0, 4 * Math.cos(part * 4 * Math.PI)]) },
    sail: { size: evenKeys(16, (part): Pair => [1 + 0.05 * Math.sin(part * 4 * Math.PI), 1]) },
    flag: rocking(9, 5),
    jib: rocking(3, 2, 0.2),
    lantern: rocking(8, 2, 0.3),
    wave: { size: evenKeys(24, (part): Pair => [1, 1 + 0.14 * Math.sin(part * 10 * Math.PI)]) },
  }),
  scale: [SCALE, SCALE],
  size: { width: HALF_WIDTH * 2 * SCALE, height: 175 * SCALE },
});
