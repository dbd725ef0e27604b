import type { Random } from '../draw/random.ts';
import type { Ease, Pair } from '../rig/rig.ts';
import type { SHAPES } from './shapes.ts';

interface Moment {
  x?: number;
  y?: number;
  turn?: number;
  size?: number | Pair;
  alpha?: number;
}

type Moments = readonly (readonly [time: number, state: Moment, ease?: Ease])[];

/**
 * One shape of light. `shade` colours cover, the others add up; without shade below it, light
 * vanishes on snow and sand. `ground` lies flat, `tip` is the bone `kongzhidian`, `beam` reaches from the feet to it.
 */
export type Layer = readonly [
  shape: keyof typeof SHAPES,
  colour: 'main' | 'light' | 'shade' | 'white' | 'cover',
  place: 'feet' | 'ground' | 'chest' | 'tip' | 'beam',
  moments: Moments,
];

interface Kind {
  /** Its keys are spread over this time. */
  seconds: number;
  layers: (random: Random) => readonly Layer[];
}

const around = (degrees: number, distance: number) => {
  const angle = (degrees * Math.PI) / 180;
  return { x: Math.cos(angle) * distance, y: Math.sin(angle) * distance };
};

const swing = (size: number, delay = 0): Moments => [
  [0, { turn: 78, size: size * 0.8, alpha: 0 }, 'out'],
  [delay + 0.07, { turn: 30, size, alpha: 1 }, 'out'],
  [delay + 0.2, { turn: -40, size: size * 1.1, alpha: 0.9 }, 'out'],
  [delay + 0.36, { turn: -58, size: size * 1.18, alpha: 0 }],
];

/** A mote that rises, vanishes and starts again below, each at another point of the loop. */
const rising = (x: number, i: number, height: number, seconds: number): Layer => {
  const start = (i * 0.37 + 0.1) % 1;
  const now = { x, y: start * height, turn: 90, size: 0.6, alpha: Math.sin(start * Math.PI) };
  const turnaround = seconds * (1 - start);
  return [
    'shard',
    'light',
    'feet',
    [
      [0, now, 'even'],
      [turnaround, { x, y: height, turn: 90, size: 0.5, alpha: 0 }, 'step'],
      [turnaround + 0.001, { x, y: 0, turn: 90, size: 0.6, alpha: 0 }, 'even'],
      [seconds, now],
    ],
  ];
};

const steady = (seconds: number, state: Moment): Moments => [
  [0, state],
  [seconds, state],
];
const pulse = (seconds: number, low: Moment, high: Moment): Moments => [
  [0, low],
  [seconds / 2, high],
  [seconds, low],
];

/** These end, after half a second. */
// biome-ignore format: a table, one key or row to a line
const BURSTS = {
  slash: {
    seconds: 0.5,
    layers: () => [
      ['sickle', 'shade', 'chest', swing(1.24)],
      ['sickle', 'main', 'chest', swing(1.18)],
      ['sickle', 'light', 'chest', swing(1.04, 0.02)],
      ...[10, -12, -34, -55].map((degrees, i): Layer => ['shard', 'light', 'chest', [
        [0, { alpha: 0 }],
        [0.08 + i * 0.03, { ...around(degrees, 78), turn: degrees - 70, size: 0.9 }, 'out'],
        [0.36 + i * 0.02, { ...around(degrees, 117), turn: degrees - 70, size: 0.4, alpha: 0 }],
      ]]),
    ],
  },
  burst: {
    seconds: 0.5,
    layers: (random) => [
      ['puff', 'shade', 'chest', [[0, { size: 0.4, alpha: 0.8 }, 'out'], [0.22, { size: 2.6, alpha: 0.7 }, 'out'],
        [0.5, { size: 3.2, y: 16, alpha: 0 }]]],
      ['glow', 'main', 'chest', [[0, { size: 0.4 }, 'out'], [0.14, { size: 1.7 }], [0.45, { size: 1.3, alpha: 0 }]]],
      ['ring', 'main', 'chest', [[0, { size: 0.2 }, 'out'], [0.4, { size: 1.5, alpha: 0 }]]],
      ...Array.from({ length: 9 }, (_, i): Layer => {
        const degrees = i * 40 + random.between(-12, 12);
        const far = random.between(70, 104);
        return ['streak', i % 2 ? 'light' : 'main', 'chest', [
          [0, { ...around(degrees, 10), turn: degrees, size: 0.5 }, 'out'],
          [0.2, { ...around(degrees, far * 0.75), turn: degrees, size: 1 }, 'out'],
          [0.46, { ...around(degrees, far), turn: degrees, size: 0.3, alpha: 0 }],
        ]];
      }),
      ['star', 'white', 'chest', [[0, { size: 0.4 }, 'out'], [0.12, { size: 2, turn: 20 }],
        [0.3, { size: 0.5, turn: 50, alpha: 0 }]]],
    ],
  },
  heal: {
    seconds: 0.5,
    layers: () => [
      ['beam', 'main', 'feet', [[0, { size: [0.8, 0.6], alpha: 0 }, 'out'], [0.18, { size: [1.6, 3.1], alpha: 0.62 }],
        [0.7, { size: [1.1, 3.4], alpha: 0 }]]],
      ['ring', 'light', 'ground', [[0, { size: 0.3 }, 'out'], [0.45, { size: 1.25, alpha: 0.8 }],
        [0.7, { size: 1.35, alpha: 0 }]]],
      ['glow', 'main', 'ground', [[0, { size: 0.4, alpha: 0 }], [0.15, { size: 1.5 }], [0.7, { size: 1.2, alpha: 0 }]]],
      ...([[-34, 18, 0, 1], [28, 34, 0.08, 1.15], [-10, 60, 0.14, 0.85], [38, 80, 0.2, 0.75],
        [-36, 84, 0.22, 0.8]] as const).flatMap(([x, y, delay, size]) =>
        ([['shade', 1.25], ['light', 0.95]] as const).map(([colour, part]): Layer => ['cross', colour, 'feet', [
          [0, { x, y: y - 14, size: 0.2 * size, alpha: 0 }],
          [delay + 0.01, { x, y: y - 14, size: 0.2 * size, alpha: 0 }, 'out'],
          [delay + 0.14, { x, y, size: part * size }, 'even'],
          [delay + 0.34, { x, y: y + 34, size: part * size, alpha: 0.9 }],
          [delay + 0.47, { x, y: y + 50, size: 0.4 * size, alpha: 0 }],
        ]]),
      ),
    ],
  },
  rise: {
    seconds: 0.5,
    layers: () => [
      ['beam', 'main', 'feet', [[0, { size: [0.4, 0.4], alpha: 0 }, 'out'], [0.12, { size: [2, 3.4] }],
        [0.5, { size: [0.6, 4], alpha: 0 }]]],
      ...[0, 0.1, 0.2].map((delay): Layer => ['ring', 'light', 'ground',
        [[0, { size: 0.3, alpha: 0 }, 'step'], [delay + 0.01, { size: 0.3 }, 'out'],
          [delay + 0.3, { size: 1.6, y: 120, alpha: 0 }]]]),
      ['star', 'white', 'chest', [[0, { size: 0.2 }, 'out'], [0.2, { size: 1.8, y: 60, turn: 45 }],
        [0.5, { size: 0.2, y: 90, turn: 90, alpha: 0 }]]],
    ],
  },
  /** Drawn for a radius of 100 pixels; its inner disc fills until the blow falls. */
  warn: {
    seconds: 0.5,
    layers: () => [
      ['disc', 'shade', 'ground', [[0, { size: 1.9, alpha: 0 }], [0.08, { size: 1.97, alpha: 0.42 }],
        [0.94, { size: 1.97, alpha: 0.42 }], [1, { size: 1.97, alpha: 0 }]]],
      ['disc', 'cover', 'ground', [[0, { size: 0.05, alpha: 0.5 }, 'even'], [0.92, { size: 1.97, alpha: 0.5 }],
        [1, { size: 2.04, alpha: 0 }]]],
      ['ring', 'cover', 'ground', [[0, { size: 1.76, alpha: 0 }, 'out'], [0.08, { size: 2.04 }], [0.94, { size: 2.04 }],
        [1, { size: 2.14, alpha: 0 }]]],
      ['ring', 'white', 'ground', [[0, { size: 2, alpha: 0 }], [0.86, { size: 2, alpha: 0 }], [0.92, { size: 2.04 }],
        [1, { size: 2.27, alpha: 0 }]]],
    ],
  },
  ray: {
    seconds: 0.5,
    layers: () => {
      const flicker: Moments = [[0, { alpha: 0 }], [0.06, {}], [0.2, { alpha: 0.75 }], [0.32, {}], [0.5, { alpha: 0 }]];
      const flare = (size: number): Moments => [[0, { size: 0.2 }, 'out'], [0.1, { size }],
        [0.25, { size: size * 0.8 }], [0.35, { size }], [0.5, { size: size * 0.5, alpha: 0 }]];
      return [
        ['bar', 'shade', 'beam', flicker],
        ['bar', 'main', 'beam', flicker],
        ['bar', 'light', 'beam', flicker],
        ['glow', 'light', 'tip', flare(1.1)],
        ['glow', 'light', 'feet', flare(0.7)],
      ];
    },
  },
  /** The warning of a blow that goes forward. */
  sector: {
    seconds: 0.5,
    layers: () => [
      ['fan', 'shade', 'beam', [[0, { alpha: 0 }], [0.08, { alpha: 0.4 }], [0.94, { alpha: 0.4 }], [1, { alpha: 0 }]]],
      ['fan', 'cover', 'beam', [[0, { alpha: 0 }], [0.08, { alpha: 0.4 }], [0.84, { alpha: 0.6 }], [0.92, {}],
        [1, { alpha: 0 }]]],
    ],
  },
  tap: {
    seconds: 0.5,
    layers: () => [
      ['ring', 'cover', 'ground', [[0, { size: 0.9, alpha: 0 }, 'out'], [0.1, { size: 0.7 }],
        [0.5, { size: 0.2, alpha: 0 }]]],
      ['arrow', 'cover', 'feet', [[0, { y: 46, alpha: 0 }, 'out'], [0.12, { y: 34 }], [0.28, { y: 8 }, 'out'],
        [0.5, { y: 14, alpha: 0 }]]],
    ],
  },
} satisfies Record<string, Kind>;

/** These run on without a seam. */
// biome-ignore format: a table, one key or row to a line
const LOOPS = {
  circle: {
    seconds: 2,
    layers: () => [
      ['disc', 'shade', 'ground', steady(2, { size: 1.1, alpha: 0.34 })],
      ['rune', 'main', 'ground', [[0, { size: 1.1 }, 'even'], [2, { size: 1.1, turn: 120 }]]],
      ['ring', 'light', 'ground', pulse(2, { size: 1, alpha: 0.5 }, { size: 1.3, alpha: 0.95 })],
      ['glow', 'main', 'ground', pulse(2, { size: 1.2, alpha: 0.6 }, { size: 1.4, alpha: 0.8 })],
      ...[-52, -24, 6, 34, 58].map((x, i) => rising(x, i, 60, 2)),
    ],
  },
  portal: {
    seconds: 2,
    layers: () => [
      ['disc', 'shade', 'ground', steady(2, { size: 0.98, alpha: 0.6 })],
      ['swirl', 'main', 'ground', [[0, { size: 1.05 }, 'even'], [2, { size: 1.05, turn: -120 }]]],
      ['swirl', 'light', 'ground', [[0, { size: 0.7, turn: 40, alpha: 0.8 }, 'even'],
        [2, { size: 0.7, turn: -200, alpha: 0.8 }]]],
      ['glow', 'light', 'ground', pulse(2, { size: 0.6, alpha: 0.7 }, { size: 0.85 })],
      ...[0, 1].map((half): Layer => ['ring', 'light', 'ground', half
        ? [[0, { size: 0.8, alpha: 0.5 }, 'even'], [1, { size: 1.15, alpha: 0 }, 'step'],
          [1.001, { size: 0.45, alpha: 1 }, 'even'], [2, { size: 0.8, alpha: 0.5 }]]
        : [[0, { size: 0.45, alpha: 1 }, 'even'], [2, { size: 1.15, alpha: 0 }]]]),
      ['beam', 'main', 'feet', pulse(2, { size: [2, 1.9], alpha: 0.35 }, { size: [2.1, 2.3], alpha: 0.55 })],
      ...[-40, -26, -10, 8, 22, 38].map((x, i) => rising(x, i, 92, 2)),
    ],
  },
  bolt: {
    seconds: 0.5,
    layers: () => [
      ['streak', 'shade', 'feet', steady(0.4, { x: -16, size: 2.1, alpha: 0.6 })],
      ['streak', 'main', 'feet', pulse(0.4, { x: -14, size: 1.9 }, { x: -20, size: 2.2 })],
      ['streak', 'light', 'feet', pulse(0.4, { x: -4, size: 1.2 }, { x: -8, size: 1.4 })],
      ['glow', 'main', 'feet', pulse(0.4, { size: 0.75 }, { size: 0.95 })],
      ['glow', 'white', 'feet', steady(0.4, { x: 4, size: 0.34 })],
      ...[12, -11, 5].map((y, i): Layer => ['shard', 'light', 'feet', [
        [0, { x: -10, y: y * 0.3, size: 0.9, alpha: 0 }, 'even'],
        [0.02 + i * 0.08, { x: -10, y: y * 0.3, size: 0.9 }, 'even'],
        [0.22 + i * 0.08, { x: -84, y, size: 0.3, alpha: 0 }],
        [0.4, { x: -84, y, size: 0.3, alpha: 0 }],
      ]]),
    ],
  },
  ring: {
    seconds: 1,
    layers: () => [
      ['ring', 'shade', 'ground', pulse(1, { size: 0.84, alpha: 0.8 }, { size: 0.9, alpha: 0.8 })],
      ['ring', 'cover', 'ground', pulse(1, { size: 0.8 }, { size: 0.86 })],
    ],
  },
  arrow: {
    seconds: 0.8,
    layers: () => [
      ['arrow', 'shade', 'feet', pulse(0.8, { y: 6, size: 0.95 }, { y: 16, size: 0.95 })],
      ['arrow', 'cover', 'feet', pulse(0.8, { y: 9, size: 0.7 }, { y: 19, size: 0.7 })],
    ],
  },
  spinner: {
    seconds: 1,
    layers: () => [
      ['glow', 'shade', 'chest', steady(1, { size: 1.2, alpha: 0.5 })],
      ['swirl', 'cover', 'chest', [[0, { size: 0.8 }, 'even'], [1, { size: 0.8, turn: -120 }]]],
      ['star', 'white', 'chest', pulse(1, { size: 0.5 }, { size: 0.8, turn: 90 })],
    ],
  },
} satisfies Record<string, Kind>;

export type KindName = keyof typeof BURSTS | keyof typeof LOOPS;
export const KINDS: Readonly<Record<KindName, Kind>> = { ...BURSTS, ...LOOPS };
