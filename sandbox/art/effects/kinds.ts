import type { Random } from '../draw/random.ts';
import type { Ease, Pair } from '../rig/rig.ts';
import { type Element, type PAPER, WARNING_EDGE_WIDTH, WARNING_SIZE } from './paper.ts';
import type { SHAPES } from './shapes.ts';

/** Game pixels for one drawing unit. */
export const SCALE = 0.85;

/** State of a layer at one moment. `alpha`: opacity from 0 to 1. */
interface Moment {
  x?: number;
  y?: number;
  turn?: number;
  size?: number | Pair;
  alpha?: number;
}

type Moments = readonly (readonly [time: number, state: Moment, ease?: Ease])[];

/**
 * One shape of an effect. The colour `paper` stands for the shape's own colours; it covers the background, as `shade`
 * and `cover` do. The others are light that adds to the background, and vanish on snow and sand without something dark
 * below. The place `ground` lies flat, `tip` is the bone `kongzhidian`, `beam` reaches from the feet to that bone.
 */
export type Layer = readonly [
  shape: keyof typeof SHAPES | keyof typeof PAPER,
  colour: 'main' | 'light' | 'shade' | 'white' | 'cover' | 'paper',
  place: 'feet' | 'ground' | 'chest' | 'tip' | 'beam',
  moments: Moments,
];

interface Kind {
  /** Length of the effect. The keyframes of its layers are spread over this time. */
  seconds: number;
  layers: (random: Random, element: Element) => readonly Layer[];
}

const offsetAt = (degrees: number, distance: number) => {
  const angle = (degrees * Math.PI) / 180;
  return { x: Math.cos(angle) * distance, y: Math.sin(angle) * distance };
};

const swingKeys = (size: number, delay = 0): Moments => [
  [0, { turn: 78, size: size * 0.8, alpha: 0 }, 'out'],
  [delay + 0.07, { turn: 30, size, alpha: 1 }, 'out'],
  [delay + 0.2, { turn: -40, size: size * 1.1, alpha: 0.9 }, 'out'],
  [delay + 0.36, { turn: -58, size: size * 1.18, alpha: 0 }],
];

/** Mote that rises, vanishes and starts again below. `i` gives each mote another starting point in the loop. */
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

/**
 * Movement of a piece that flies off, by element: flames rise, ice stops short, leaves spin, petals sink, dusk draws
 * pieces in.
 */
function scatterKeys(element: Element, degrees: number, far: number): Moments {
  const ways: Readonly<Record<Element, { reach: number; lift: number; spin: number }>> = {
    fire: { reach: 0.75, lift: 56, spin: 10 },
    frost: { reach: 0.8, lift: -8, spin: 0 },
    leaf: { reach: 1, lift: 6, spin: 260 },
    sun: { reach: 1.2, lift: 0, spin: 0 },
    dusk: { reach: 0.3, lift: 0, spin: -200 },
    rose: { reach: 0.85, lift: -46, spin: 120 },
  };
  const { reach, lift, spin } = ways[element];
  const start = element === 'dusk' ? far : 14;
  const end = offsetAt(degrees, far * reach);
  return [
    [0, { ...offsetAt(degrees, start), turn: degrees - 90, size: 0.5 }, 'out'],
    [
      0.24,
      { ...offsetAt(degrees, start + (far * reach - start) * 0.8), turn: degrees - 90 + spin * 0.4, size: 0.72 },
      'out',
    ],
    [0.5, { x: end.x, y: end.y + lift, turn: degrees - 90 + spin, size: 0.25, alpha: 0 }],
  ];
}

/**
 * Area of an attack warning: full when the attack hits, and then it flashes white. An area ahead of the attacker fills
 * from his feet on.
 */
function filling(field: 'field' | 'pie' | 'lane', size: number | Pair): readonly Layer[] {
  const empty = typeof size === 'number' ? 0.02 : ([0.02, size[1]] as const);
  return [
    [
      field,
      'shade',
      'feet',
      [
        [0, { size, alpha: 0 }],
        [0.1, { size, alpha: 0.34 }],
        [1.44, { size, alpha: 0.34 }],
        [1.5, { size, alpha: 0 }],
      ],
    ],
    [
      field,
      'cover',
      'feet',
      [
        [0, { size: empty, alpha: 0.5 }, 'even'],
        [1.4, { size, alpha: 0.5 }],
        [1.5, { size, alpha: 0 }],
      ],
    ],
    [
      field,
      'white',
      'feet',
      [
        [0, { size, alpha: 0 }],
        [1.36, { size, alpha: 0 }],
        [1.42, { size, alpha: 0.5 }],
        [1.5, { size, alpha: 0 }],
      ],
    ],
  ];
}

/** Warning before an attack. `reach`: its radius or length in map pixels. */
function warning(rim: 'rim' | 'pieRim' | 'laneRim', field: 'field' | 'pie' | 'lane', reach: number): readonly Layer[] {
  const size = reach / WARNING_SIZE / SCALE;
  return [
    ...filling(field, field === 'lane' ? [size, size] : size),
    [
      rim,
      'paper',
      'feet',
      [
        [0, { size: size * 1.12, alpha: 0 }, 'out'],
        [0.14, { size }],
        [1.42, { size }],
        [1.5, { size: size * 1.04, alpha: 0 }],
      ],
    ],
  ];
}

/**
 * Warning for a square area ahead of the attacker. Its edge is made of pieces, as one stretched picture would blur.
 * `side`: length of a side in map pixels.
 */
function squareWarning(side: number, teeth: number): readonly Layer[] {
  const far = side / SCALE;
  const piece = (shape: 'edge' | 'tooth', state: Moment): Layer => [
    shape,
    'paper',
    'feet',
    [
      [0, { ...state, alpha: 0 }, 'out'],
      [0.14, state],
      [1.42, state],
      [1.5, { ...state, alpha: 0 }],
    ],
  ];
  const sides = [0, 90, 180, 270].flatMap((turn) => {
    const angle = (turn * Math.PI) / 180;
    /** Point on this side at a distance from the side's middle. */
    const at = (along: number) => ({
      x: far / 2 + Math.sin(angle) * (far / 2) + Math.cos(angle) * along,
      y: -Math.cos(angle) * (far / 2) + Math.sin(angle) * along,
    });
    const places = Array.from({ length: teeth }, (_, i) => ((i + 0.5) / teeth - 0.5) * far);
    return [
      piece('edge', { ...at(0), turn, size: [(far + WARNING_EDGE_WIDTH) / WARNING_SIZE, 1.4] }),
      ...places.map((along) => piece('tooth', { ...at(along), turn, size: 1.4 })),
    ];
  });
  return [...filling('lane', [far / WARNING_SIZE, (far * 5) / WARNING_SIZE]), ...sides];
}

/** Chips that circle round a character, smaller while they are behind him. */
const circling = (count: number, seconds: number, { width, height, y }: { width: number; height: number; y: number }) =>
  Array.from(
    { length: count },
    (_, i): Layer => [
      'chip',
      'paper',
      'feet',
      Array.from({ length: 9 }, (_, step) => {
        const angle = (i / count + step / 8) * 2 * Math.PI;
        const near = (1 - Math.sin(angle)) / 2;
        const state = {
          x: Math.cos(angle) * width,
          y: y + Math.sin(angle) * height,
          size: 0.34 + near * 0.22,
          alpha: 0.45 + near * 0.55,
        };
        return [(seconds * step) / 8, state, 'even'] as const;
      }),
    ],
  );

/** Chip that falls past a character again and again. */
const sinking = (x: number, i: number, seconds: number): Layer => {
  const start = (i * 0.43 + 0.15) % 1;
  const at = (part: number, alpha: number): Moment => ({
    x: x + Math.sin(part * 7 + i) * 11,
    y: 118 - part * 112,
    turn: part * 200 + i * 70,
    size: 0.5,
    alpha,
  });
  const turnaround = seconds * (1 - start);
  return [
    'chip',
    'paper',
    'feet',
    [
      [0, at(start, 1), 'even'],
      [turnaround * 0.8, at(start + (1 - start) * 0.8, 1), 'even'],
      [turnaround, at(1, 0), 'step'],
      [turnaround + 0.001, at(0, 0), 'even'],
      [turnaround + 0.12, at(0.06, 1), 'even'],
      [seconds, at(start, 1)],
    ],
  ];
};

/** Chip that runs along a beam again and again, and fades with its distance from `place`. */
function running(
  place: 'feet' | 'tip',
  start: number,
  seconds: number,
  { from, to, ...state }: { from: number; to: number; y: number; turn: number },
): Layer {
  const at = (part: number): Moment => ({
    ...state,
    x: from + (to - from) * part,
    size: 0.5,
    alpha: place === 'tip' ? part : 1 - part,
  });
  const turnaround = seconds * (1 - start);
  const moments: Moments = [
    [0, at(start), 'even'],
    [turnaround, at(1), 'step'],
    [turnaround + 0.001, at(0), 'even'],
    [seconds + 0.002, at(start)],
  ];
  return ['chip', 'paper', place, moments];
}

/**
 * Drops that fall on many points, one after the other, and splash there. `turn`: rotation with which a drop points
 * down; `length`: from a drop's middle to its point.
 */
function downpour(random: Random, part: Layer[0], turn: number, size: number, length = 0): Layer[] {
  return Array.from({ length: 13 }, (_, i) => {
    const { x, y } = offsetAt(i * 137.5, 36 * Math.sqrt(i + 0.4));
    const start = i * 0.035;
    const end = start + 0.2;
    const splash: Layer = [
      'ring',
      'light',
      'ground',
      [
        [0, { x, y: y * 2, size: 0.1, alpha: 0 }],
        [end - 0.001, { x, y: y * 2, size: 0.1, alpha: 0 }, 'step'],
        [end, { x, y: y * 2, size: 0.1 }, 'out'],
        [end + 0.25, { x, y: y * 2, size: 0.55, alpha: 0 }],
      ],
    ];
    const drop: Layer = [
      part,
      'paper',
      'feet',
      [
        [0, { x: x + 70, y: y + 300, turn, size, alpha: 0 }, 'step'],
        [start + 0.001, { x: x + 70, y: y + 300, turn, size }, 'even'],
        [end, { x, y: y + length, turn, size: size * random.between(0.85, 1.1) }],
        [end + 0.16, { x, y: y + length, turn, size: size * 0.9 }],
        [end + 0.34, { x, y: y + length / 2, turn, size: size * 0.4, alpha: 0 }],
      ],
    ];
    return [splash, drop];
  }).flat();
}

const steadyKeys = (seconds: number, state: Moment): Moments => [
  [0, state],
  [seconds, state],
];
const pulseKeys = (seconds: number, low: Moment, high: Moment): Moments => [
  [0, low],
  [seconds / 2, high],
  [seconds, low],
];

/** Effects that end by themselves. */
// biome-ignore format: a table, one key or row to a line
const BURSTS = {
  slash: {
    seconds: 0.5,
    layers: () => [
      ['scythe', 'paper', 'chest', swingKeys(1.18)],
      ...[14, -10, -34, -56].map((degrees, i): Layer => ['chip', 'paper', 'chest', [
        [0, { alpha: 0 }],
        [0.07 + i * 0.03, { ...offsetAt(degrees, 70), turn: degrees - 90, size: 0.55 }, 'out'],
        [0.38 + i * 0.02, { ...offsetAt(degrees, 122), turn: degrees - 30, size: 0.3, alpha: 0 }],
      ]]),
    ],
  },
  burst: {
    seconds: 0.5,
    layers: (random, element) => [
      ['glow', 'shade', 'chest', [[0, { size: 0.5, alpha: 0.6 }, 'out'], [0.16, { size: 1.5, alpha: 0.5 }],
        [0.5, { size: 1.7, alpha: 0 }]]],
      ['flower', 'paper', 'chest', [[0, { size: 0.3, turn: -30 }, 'out'], [0.11, { size: 1.12 }], [0.22, { size: 1 }, 'in'],
        [0.42, { size: 0.85, turn: 24, alpha: 0 }]]],
      ...Array.from({ length: 8 }, (_, i): Layer => {
        const degrees = i * 45 + random.between(-14, 14);
        return ['chip', 'paper', 'chest', scatterKeys(element, degrees, random.between(84, 118))];
      }),
      ['star', 'white', 'chest', [[0, { size: 0.4 }, 'out'], [0.08, { size: 1.9, turn: 20 }],
        [0.2, { size: 0.4, turn: 50, alpha: 0 }]]],
    ],
  },
  heal: {
    seconds: 0.5,
    layers: () => [
      ['disc', 'shade', 'ground', [[0, { size: 0.3, alpha: 0 }, 'out'], [0.2, { size: 1.25, alpha: 0.4 }],
        [0.7, { size: 1.35, alpha: 0 }]]],
      ['beam', 'main', 'feet', [[0, { size: [0.8, 0.6], alpha: 0 }, 'out'], [0.18, { size: [1.6, 3.1], alpha: 0.62 }],
        [0.7, { size: [1.1, 3.4], alpha: 0 }]]],
      ['ring', 'light', 'ground', [[0, { size: 0.3 }, 'out'], [0.45, { size: 1.25, alpha: 0.8 }],
        [0.7, { size: 1.35, alpha: 0 }]]],
      ['glow', 'main', 'ground', [[0, { size: 0.4, alpha: 0 }], [0.15, { size: 1.5 }], [0.7, { size: 1.2, alpha: 0 }]]],
      ...([[-34, 18, 0, 1], [28, 34, 0.08, 1.15], [-10, 60, 0.14, 0.85], [38, 80, 0.2, 0.75],
        [-36, 84, 0.22, 0.8]] as const).map(([x, y, delay, size]): Layer => ['plus', 'paper', 'feet', [
          [0, { x, y: y - 14, size: 0.2 * size, alpha: 0 }],
          [delay + 0.01, { x, y: y - 14, size: 0.2 * size, alpha: 0 }, 'out'],
          [delay + 0.14, { x, y, size: 1.1 * size }, 'even'],
          [delay + 0.34, { x, y: y + 34, size: 1.1 * size, alpha: 0.9 }],
          [delay + 0.47, { x, y: y + 50, size: 0.4 * size, alpha: 0 }],
        ]]),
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
  /** Hammer that falls on the target. */
  hammer: {
    seconds: 0.6,
    layers: () => [
      ['disc', 'shade', 'ground', [[0, { size: 0.3, alpha: 0 }], [0.2, { size: 0.9, alpha: 0.5 }], [0.6, { size: 1.3, alpha: 0 }]]],
      ['ring', 'light', 'ground', [[0, { size: 0.3, alpha: 0 }], [0.2, { size: 0.4, alpha: 0 }, 'step'], [0.21, { size: 0.5 }, 'out'],
        [0.5, { size: 1.6, alpha: 0 }]]],
      ...[20, 55, 90, 125, 160].map((degrees): Layer => ['chip', 'paper', 'feet', [
        [0, { alpha: 0 }], [0.2, { y: 8, size: 0.4, alpha: 0 }, 'step'], [0.21, { y: 8, size: 0.6 }, 'out'],
        [0.56, { ...offsetAt(degrees, 96), turn: degrees - 90, size: 0.4, alpha: 0 }]]]),
      ['mallet', 'paper', 'feet', [
        [0, { x: 60, y: 250, turn: -52, size: 0.8, alpha: 0 }, 'in'],
        [0.05, { x: 48, y: 210, turn: -46, size: 0.8 }, 'in'],
        [0.2, { size: 0.8 }, 'out'],
        [0.27, { y: 14, turn: -9, size: 0.8 }],
        [0.36, { turn: -4, size: 0.8 }],
        [0.42, { turn: -4, size: 0.8 }],
        [0.6, { y: 18, turn: -4, size: 0.8, alpha: 0 }],
      ]],
    ],
  },
  rain: {
    seconds: 1,
    layers: (random, element) => downpour(random, 'chip', element === 'fire' ? -13 : 167, 1.2),
  },
  /** Arrows that fall on many points. */
  darts: { seconds: 1, layers: (random) => downpour(random, 'dart', -103, 0.8, 44) },
  /** Rock that falls, while the ground bursts round it. Reaches 150 pixels, like the warning `spot`. */
  crag: {
    seconds: 0.75,
    layers: (random) => [
      ['field', 'shade', 'feet', [[0, { size: 0.4, alpha: 0 }], [0.1, { size: 0.7, alpha: 0.5 }, 'out'], [0.3, { size: 1.5, alpha: 0.35 }],
        [0.75, { size: 1.55, alpha: 0 }]]],
      ['rim', 'paper', 'feet', [[0, { size: 0.2, alpha: 0 }], [0.1, { size: 0.3, alpha: 0 }, 'step'], [0.11, { size: 0.4 }, 'out'],
        [0.32, { size: 1.5, alpha: 0.8 }], [0.42, { size: 1.56, alpha: 0 }]]],
      ...Array.from({ length: 12 }, (_, i): Layer => {
        const degrees = i * 30 + random.between(-10, 10);
        const { x, y } = offsetAt(degrees, random.between(90, 165));
        return ['chip', 'paper', 'feet', [[0, { alpha: 0 }], [0.1, { alpha: 0 }, 'step'], [0.11, { size: 0.7 }, 'out'],
          [0.3, { x: x * 0.8, y: y * 0.8 + 46, turn: 140, size: 1 }, 'in'], [0.55, { x, y, turn: 260, size: 0.7 }],
          [0.75, { x, y, turn: 260, size: 0.6, alpha: 0 }]]];
      }),
      ['rock', 'paper', 'feet', [[0, { x: 40, y: 330, turn: -30, size: 1.1 }, 'in'], [0.11, { size: 1.25 }, 'out'],
        [0.17, { y: 12, turn: 5, size: 1.2 }, 'in'], [0.23, { turn: 5, size: 1.2 }], [0.55, { turn: 5, size: 1.2 }],
        [0.75, { y: -8, turn: 5, size: 1.15, alpha: 0 }]]],
    ],
  },
  /** Attack that sweeps over a quarter of a circle ahead, 300 pixels far. */
  gale: {
    seconds: 0.55,
    layers: (random) => [
      ['pie', 'shade', 'feet', [[0, { size: 0.6, alpha: 0.2 }, 'out'], [0.2, { size: 3, alpha: 0.4 }], [0.5, { size: 3.04, alpha: 0 }]]],
      ...[0, 0.07, 0.14].map((delay, i): Layer => ['crescent', 'paper', 'feet', [[0, { size: 0.4, alpha: 0 }],
        [delay + 0.01, { size: 0.5, alpha: 1 }, 'out'], [delay + 0.24, { size: 3 - i * 0.5 }], [delay + 0.38, { size: 3.1 - i * 0.5, alpha: 0 }]]]),
      ...[-36, -20, -6, 8, 22, 38].map((degrees, i): Layer => ['chip', 'paper', 'feet', [[0, { alpha: 0 }],
        [0.04 + i * 0.01, { ...offsetAt(degrees, 60), turn: degrees - 90, size: 0.8 }, 'out'],
        [0.5, { ...offsetAt(degrees, random.between(240, 330)), turn: degrees + 60, size: 0.5, alpha: 0 }]]]),
    ],
  },
  /** Ground that bursts in a row, 400 pixels far. */
  rift: {
    seconds: 0.8,
    layers: (random) => [
      ...[0, 1, 2, 3].map((i): Layer => {
        const state = { x: i * 116, alpha: 1 };
        const start = i * 0.05;
        const side = i % 2 ? -1 : 1;
        return ['rift', 'paper', 'feet', [[0, { ...state, alpha: 0 }, 'step'], [start + 0.001, { ...state, size: [0.1, 0.6 * side] }, 'out'],
          [start + 0.08, { ...state, size: [1.04, 2.1 * side] }], [start + 0.2, { ...state, size: [1.04, 1.5 * side] }],
          [0.55, { ...state, size: [1.04, 1.4 * side] }], [0.8, { ...state, size: [1.04, 0.2 * side], alpha: 0 }]]];
      }),
      ...Array.from({ length: 14 }, (_, i): Layer => {
        const x = 16 + i * 33;
        const aside = (i % 2 ? 1 : -1) * random.between(30, 66);
        const start = 0.02 + i * 0.015;
        return ['chip', 'paper', 'feet', [[0, { x, alpha: 0 }], [start, { x, alpha: 0 }, 'step'], [start + 0.001, { x, size: 0.9 }, 'out'],
          [start + 0.35, { x: x + 20, y: aside, turn: aside * 4, size: 0.7 }], [0.8, { x: x + 22, y: aside, turn: aside * 4, size: 0.4, alpha: 0 }]]];
      }),
    ],
  },
  /** Wave that runs over most of a room, 1300 pixels far and 600 wide. */
  flood: {
    seconds: 0.9,
    layers: (random) => {
      const [long, wide] = [1300 / WARNING_SIZE / SCALE, (600 * 5) / WARNING_SIZE / SCALE];
      return [
        ...(['shade', 'cover'] as const).map((colour): Layer => ['lane', colour, 'feet', [[0, { size: [0.1, wide], alpha: 0.4 }, 'out'],
          [0.45, { size: [long, wide], alpha: 0.4 }], [0.9, { size: [long, wide], alpha: 0 }]]]),
        ...Array.from({ length: 26 }, (_, i): Layer => {
          const y = ((i % 13) - 6) * 46 + random.between(-12, 12);
          const far = random.between(900, 1280);
          const start = 0.01 + (i % 2) * 0.12;
          return ['chip', 'paper', 'feet', [[0, { y, alpha: 0 }, 'step'], [start, { y, turn: -90, size: 1.6 }, 'out'],
            [start + 0.45, { x: far, y, turn: -90, size: 2.4 }], [0.9, { x: far + 40, y, turn: -90, size: 1, alpha: 0 }]]];
        }),
      ];
    },
  },
  /**
   * Warnings on the ground before an attack. They fill until it hits: a circle, a quarter circle ahead, a row, and most
   * of a room.
   */
  spot: { seconds: 1.5, layers: () => warning('rim', 'field', 150) },
  sweep: { seconds: 1.5, layers: () => warning('pieRim', 'pie', 200) },
  lane: { seconds: 1.5, layers: () => warning('laneRim', 'lane', 250) },
  yard: { seconds: 1.5, layers: () => squareWarning(1000, 8) },
  /** Paper cord from one character to another, on which slips run to the far end. It flickers if it is played once. */
  ray: {
    seconds: 0.5,
    layers: (_, element) => {
      const ahead = element === 'fire' ? 90 : -90;
      return [
        ['bar', 'shade', 'beam', steadyKeys(0.5, { alpha: 0.5 })],
        ['cord', 'paper', 'beam', pulseKeys(0.5, {}, { alpha: 0.86 })],
        ['bar', 'light', 'beam', pulseKeys(0.5, { alpha: 0.25 }, { alpha: 0.7 })],
        ...([['feet', 0, 130], ['tip', -130, 0]] as const).flatMap(([place, from, to]) => [0, 1, 2].map((i): Layer =>
          running(place, i / 3, 0.5, { from, to, y: [7, -8, 2][i]!, turn: ahead }))),
        ['glow', 'light', 'tip', pulseKeys(0.5, { size: 0.8, alpha: 0.5 }, { size: 1.05, alpha: 0.8 })],
        ['flower', 'paper', 'tip', [[0, { size: 0.5 }, 'even'], [0.25, { size: 0.62, turn: 60 }, 'even'], [0.5, { size: 0.5, turn: 120 }]]],
        ['chip', 'paper', 'feet', pulseKeys(0.5, { turn: ahead, size: 0.8 }, { turn: ahead, size: 0.95 })],
      ];
    },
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

/** Effects that loop without a seam. */
// biome-ignore format: a table, one key or row to a line
const LOOPS = {
  circle: {
    seconds: 2,
    layers: () => [
      ['disc', 'shade', 'ground', steadyKeys(2, { size: 1.1, alpha: 0.34 })],
      ['rune', 'main', 'ground', [[0, { size: 1.1 }, 'even'], [2, { size: 1.1, turn: 120 }]]],
      ['ring', 'light', 'ground', pulseKeys(2, { size: 1, alpha: 0.5 }, { size: 1.3, alpha: 0.95 })],
      ['glow', 'main', 'ground', pulseKeys(2, { size: 1.2, alpha: 0.6 }, { size: 1.4, alpha: 0.8 })],
      ...[-52, -24, 6, 34, 58].map((x, i) => rising(x, i, 60, 2)),
    ],
  },
  portal: {
    seconds: 2,
    layers: () => [
      ['disc', 'shade', 'ground', steadyKeys(2, { size: 0.98, alpha: 0.6 })],
      ['swirl', 'main', 'ground', [[0, { size: 1.05 }, 'even'], [2, { size: 1.05, turn: -120 }]]],
      ['swirl', 'light', 'ground', [[0, { size: 0.7, turn: 40, alpha: 0.8 }, 'even'],
        [2, { size: 0.7, turn: -200, alpha: 0.8 }]]],
      ['glow', 'light', 'ground', pulseKeys(2, { size: 0.6, alpha: 0.7 }, { size: 0.85 })],
      ...[0, 1].map((half): Layer => ['ring', 'light', 'ground', half
        ? [[0, { size: 0.8, alpha: 0.5 }, 'even'], [1, { size: 1.15, alpha: 0 }, 'step'],
          [1.001, { size: 0.45, alpha: 1 }, 'even'], [2, { size: 0.8, alpha: 0.5 }]]
        : [[0, { size: 0.45, alpha: 1 }, 'even'], [2, { size: 1.15, alpha: 0 }]]]),
      ['beam', 'main', 'feet', pulseKeys(2, { size: [2, 1.9], alpha: 0.35 }, { size: [2.1, 2.3], alpha: 0.55 })],
      ...[-40, -26, -10, 8, 22, 38].map((x, i) => rising(x, i, 92, 2)),
    ],
  },
  bolt: {
    seconds: 0.5,
    layers: (_, element) => [
      ['streak', 'shade', 'feet', steadyKeys(0.4, { x: -18, size: 2.2, alpha: 0.55 })],
      ['streak', 'cover', 'feet', pulseKeys(0.4, { x: -16, size: 1.8 }, { x: -22, size: 2.1 })],
      ['streak', 'light', 'feet', pulseKeys(0.4, { x: -6, size: 1.1 }, { x: -10, size: 1.3 })],
      ...[11, -11, 3].map((y, i): Layer => ['chip', 'paper', 'feet', [
        [0, { x: -16, y: y * 0.4, turn: 60, size: 0.46, alpha: 0 }, 'even'],
        [0.02 + i * 0.08, { x: -16, y: y * 0.4, turn: 60, size: 0.46 }, 'even'],
        [0.22 + i * 0.08, { x: -92, y, turn: 200, size: 0.2, alpha: 0 }],
        [0.4, { x: -92, y, turn: 200, size: 0.2, alpha: 0 }],
      ]]),
      // The tip of a flame trails behind, all other chips fly with their tip ahead.
      ['chip', 'paper', 'feet', pulseKeys(0.4, { turn: element === 'fire' ? 90 : -90, size: 1.1 },
        { turn: element === 'fire' ? 90 : -90, size: 1.22 })],
    ],
  },
  /** Arrow in flight. */
  shot: {
    seconds: 0.4,
    layers: () => [
      ['streak', 'shade', 'feet', steadyKeys(0.4, { x: -44, size: 1.7, alpha: 0.4 })],
      ['streak', 'light', 'feet', pulseKeys(0.4, { x: -44, size: [1.5, 0.7] }, { x: -56, size: [1.9, 0.7] })],
      ['dart', 'paper', 'feet', pulseKeys(0.4, { size: 0.86 }, { size: 0.86, y: 1 })],
    ],
  },
  /** Area with a radius of 100 pixels that stays on the ground for a while. */
  pool: {
    seconds: 2,
    layers: () => {
      const size = 100 / WARNING_SIZE / SCALE;
      return [
        ['field', 'shade', 'feet', steadyKeys(2, { size, alpha: 0.5 })],
        ['field', 'main', 'feet', pulseKeys(2, { size: size * 0.8, alpha: 0.3 }, { size: size * 0.92, alpha: 0.5 })],
        ['rim', 'paper', 'feet', steadyKeys(2, { size, alpha: 0.8 })],
        ...[-62, -30, 4, 38, 66].map((x, i) => rising(x, i, 40, 2)),
      ];
    },
  },
  /** Ring with a radius of 150 pixels, the reach of an attack that will hit all round a character. */
  halo: {
    seconds: 1,
    layers: () => {
      const size = 150 / WARNING_SIZE / SCALE;
      return [
        ['field', 'shade', 'feet', pulseKeys(1, { size, alpha: 0.25 }, { size, alpha: 0.45 })],
        ['rim', 'paper', 'feet', pulseKeys(1, { size: size * 0.97 }, { size })],
      ];
    },
  },
  /** Hammer that is thrown, or falls. */
  maul: {
    seconds: 0.4,
    layers: () => [
      ['streak', 'shade', 'feet', steadyKeys(0.4, { x: -70, size: 2.2, alpha: 0.5 })],
      ['streak', 'cover', 'feet', pulseKeys(0.4, { x: -70, size: [2, 3] }, { x: -80, size: [2.3, 3] })],
      ['mallet', 'paper', 'feet', steadyKeys(0.4, { turn: 90, size: 0.8 })],
    ],
  },
  /** Shield round an invulnerable character. */
  shield: {
    seconds: 2,
    layers: () => [
      ['shell', 'paper', 'feet', pulseKeys(2, { y: 64, size: 0.98 }, { y: 64, size: 1.03 })],
      ...circling(5, 2, { width: 66, height: 16, y: 52 }),
    ],
  },
  /** Ring round the feet of a character who has a buff, or gives it to others. */
  aura: {
    seconds: 2,
    layers: () => [
      ['disc', 'shade', 'ground', steadyKeys(2, { size: 1.2, alpha: 0.34 })],
      ['crown', 'paper', 'ground', [[0, { size: 1 }, 'even'], [2, { size: 1, turn: 40 }]]],
      ['ring', 'light', 'ground', pulseKeys(2, { size: 0.8, alpha: 0.4 }, { size: 0.95, alpha: 0.9 })],
      ...[-46, -14, 20, 50].map((x, i) => rising(x, i, 74, 2)),
    ],
  },
  /** Chips that fall past a character with a debuff, as they burn, chill, poison or curse him. */
  drift: { seconds: 1.6, layers: () => [-30, 24, -8, 38, -40, 8].map((x, i) => sinking(x, i, 1.6)) },
  ring: {
    seconds: 1,
    layers: () => [
      ['ring', 'shade', 'ground', pulseKeys(1, { size: 0.84, alpha: 0.8 }, { size: 0.9, alpha: 0.8 })],
      ['ring', 'cover', 'ground', pulseKeys(1, { size: 0.8 }, { size: 0.86 })],
    ],
  },
  arrow: {
    seconds: 0.8,
    layers: () => [
      ['arrow', 'shade', 'feet', pulseKeys(0.8, { y: 6, size: 0.95 }, { y: 16, size: 0.95 })],
      ['arrow', 'cover', 'feet', pulseKeys(0.8, { y: 9, size: 0.7 }, { y: 19, size: 0.7 })],
    ],
  },
  spinner: {
    seconds: 1,
    layers: () => [
      ['glow', 'shade', 'chest', steadyKeys(1, { size: 1.2, alpha: 0.5 })],
      ['swirl', 'cover', 'chest', [[0, { size: 0.8 }, 'even'], [1, { size: 0.8, turn: -120 }]]],
      ['star', 'white', 'chest', pulseKeys(1, { size: 0.5 }, { size: 0.8, turn: 90 })],
    ],
  },
} satisfies Record<string, Kind>;

export type KindName = keyof typeof BURSTS | keyof typeof LOOPS;
export const KINDS: Readonly<Record<KindName, Kind>> = { ...BURSTS, ...LOOPS };
