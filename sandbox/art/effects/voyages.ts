import type { Hex } from '../draw/colour.ts';
import { oval, type Part } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import type { Keys, Movement, Pair, Rig, Slot, Track } from '../rig/rig.ts';
import { SHAPES } from './shapes.ts';

/** Seconds from one side of the screen to the other, and how far off the middle each side is. */
const CROSSING = 2.4;
const SIDE = 430;

const colours = {
  wood: '#a5673b',
  sail: '#f6ecd4',
  red: '#c2473f',
  gold: '#e8b552',
  sea: '#3f93b8',
  brass: '#d8964a',
  teal: '#3f8a8c',
  glass: '#ffe9a0',
  iron: '#5d6078',
} as const;
type Drawing = Part<keyof typeof colours>;
type Parts = Rig['parts'];

const painted = (drawings: Readonly<Record<string, Drawing>>): Parts =>
  Object.fromEntries(Object.entries(drawings).map(([name, part]) => [name, (g) => paint(g, part, colours)]));

/** Keys that are spread evenly over the crossing. */
const through = <Value>(steps: number, value: (part: number) => Value): Keys<Value> =>
  Array.from({ length: steps + 1 }, (_, i) => [(i / steps) * CROSSING, value(i / steps), 'even']);

const rocking = (degrees: number, times: number, delay = 0): Track => ({
  turn: through(times * 8, (part) => degrees * Math.sin((part * times - delay) * 2 * Math.PI)),
});

const across: Keys<Pair> = [
  [0, [-SIDE, 0], 'even'],
  [CROSSING, [SIDE, 0]],
];

const own = (...names: string[]): Slot[] => names.map((name) => ({ name, bone: name, parts: [name] }));

const once = (bones: Movement['bones'], slots?: Movement['slots']): Rig['movements'] => ({
  animation: { bones, slots },
});

/** Carries travellers over the sea, under the sign of the horn. */
export const ship = (): Rig => ({
  parts: painted({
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
    wave: [
      [
        'form',
        'sea',
        'M-128 10Q-110 -8 -88 4Q-66 -10 -44 4Q-22 -10 0 4Q22 -10 44 4Q66 -10 88 4Q112 -8 128 10Q60 32 0 30Q-60 32 -128 10Z',
        { edge: 1.6, light: [0, -7] },
      ],
      ['line', 'white@0.8', 3, 'M-96 2Q-88 -2 -80 2M-8 2Q0 -2 8 2M72 2Q84 -4 92 2'],
    ],
  }),
  bones: [
    { name: 'root' },
    { name: 'all', parent: 'root', y: 40 },
    { name: 'hull', parent: 'all' },
    { name: 'mast', parent: 'hull', x: -14, y: 36 },
    { name: 'sail', parent: 'mast', x: 4, y: 66 },
    { name: 'flag', parent: 'mast', y: 118 },
    { name: 'jib', parent: 'hull', x: 40, y: 44 },
    { name: 'prow', parent: 'hull', x: 100, y: 46 },
    { name: 'wave', parent: 'all', y: -12 },
  ],
  slots: own('flag', 'mast', 'jib', 'sail', 'prow', 'hull', 'wave'),
  movements: once({
    all: { move: across },
    hull: { ...rocking(4, 2), move: through(16, (part): Pair => [0, 5 * Math.cos(part * 4 * Math.PI)]) },
    sail: { size: through(16, (part): Pair => [1 + 0.05 * Math.sin(part * 4 * Math.PI), 1]) },
    flag: rocking(9, 5),
    jib: rocking(3, 2, 0.2),
    wave: { move: through(24, (part): Pair => [6 * Math.sin(part * 6 * Math.PI), 0]) },
  }),
  scale: [1.5, 1.5],
  size: { width: 360, height: 300 },
});

/** A train is longer: it begins farther off. */
const TRACK = SIDE + 60;
const WAGONS = ['wagon1', 'wagon2'];
const WHEELS = ['engine', ...WAGONS].flatMap((wagon) =>
  [-34, 34].map((x) => ({ name: `${wagon}_${x}`, parent: wagon, x, y: -2 })),
);

/** Steam that the chimney leaves behind. */
const PUFFS = [0.3, 0.62, 0.94, 1.26, 1.58, 1.9].map((start, i) => {
  const name = `puff${i}`;
  const x = (start / CROSSING - 0.5) * 2 * TRACK + 177;
  const move: Keys<Pair> = [
    [0, [x, 112]],
    [start, [x, 112], 'out'],
    [start + 0.5, [x - 24, 166]],
  ];
  const size: Keys<Pair> = [
    [0, [0.6, 0.6]],
    [start, [0.6, 0.6], 'out'],
    [start + 0.5, [2.2, 2.2]],
  ];
  const colour: Keys<Hex> = [
    [0, '#fff4e000', 'step'],
    [start, '#fff4e0d0'],
    [start + 0.5, '#fff4e000'],
  ];
  return { name, track: { move, size }, slot: { colour } };
});

/** Runs through the tunnels below the clockmakers' town. */
export const train = (): Rig => ({
  parts: {
    ...painted({
      engine: [
        ['form', 'iron', 'M52 2L82 2L64 -18L52 -18Z', { light: [2, -3] }],
        ['form', 'brass', 'M30 -62L44 -62L41 -92L48 -98L26 -98L33 -92Z', { light: [3, -3] }],
        [
          'form',
          'brass',
          'M-16 -12L-16 -58Q20 -66 60 -58Q70 -36 60 -12Z',
          { light: [4, -5], on: [['line', 'gold', 5, 'M8 -70L8 0M36 -70L36 0']] },
        ],
        ['form', 'teal', 'M-62 -8L-62 -88L-12 -88L-12 -8Z', { light: [4, -4] }],
        ['form', 'glass', 'M-50 -76L-24 -76L-24 -52L-50 -52Z', { edge: 2 }],
        ['form', 'gold', 'M-70 -96L-4 -96L-8 -84L-66 -84Z', { light: [2, -2] }],
        ['form', 'glass', oval(66, -44, 8), { edge: 2 }],
      ],
      wagon: [
        ['line', 'ink', 8, 'M58 -8L82 -8'],
        [
          'form',
          'teal',
          'M-64 -8L-64 -72L60 -72L60 -8Z',
          { light: [4, -4], on: [['line', 'gold', 5, 'M-70 -20L70 -20']] },
        ],
        [
          'form',
          'glass',
          'M-54 -60L-32 -60L-32 -34L-54 -34ZM-13 -60L9 -60L9 -34L-13 -34ZM28 -60L50 -60L50 -34L28 -34Z',
          { edge: 2 },
        ],
        ['form', 'red', 'M-72 -70Q-60 -86 0 -86Q58 -86 68 -70Z', { light: [2, -3] }],
      ],
      wheel: [
        ['form', 'iron', oval(0, 0, 15), { light: [0, 0] }],
        ['line', 'gold', 3, 'M-11 0L11 0M0 -11L0 11'],
        ['fill', 'gold', oval(0, 0, 4)],
      ],
    }),
    puff: SHAPES.puff,
    light: SHAPES.glow,
  },
  bones: [
    { name: 'root' },
    { name: 'all', parent: 'root', y: 18 },
    { name: 'engine', parent: 'all', x: 140 },
    { name: 'wagon1', parent: 'all', x: -6 },
    { name: 'wagon2', parent: 'all', x: -152 },
    ...WHEELS,
    { name: 'light', parent: 'engine', x: 78, y: 44 },
    ...PUFFS.map(({ name }) => ({ name, parent: 'root' })),
  ],
  slots: [
    ...PUFFS.map(({ name }): Slot => ({ name, bone: name, parts: ['puff'], tint: '#fff4e000' })),
    ...WAGONS.map((name): Slot => ({ name, bone: name, parts: ['wagon'] })),
    ...own('engine'),
    ...WHEELS.map(({ name }): Slot => ({ name, bone: name, parts: ['wheel'] })),
    { name: 'light', bone: 'light', parts: ['light'], glow: true, tint: '#ffd65ad0' },
  ],
  movements: once(
    {
      all: {
        move: [
          [0, [-TRACK, 0], 'even'],
          [CROSSING, [TRACK, 0]],
        ],
      },
      ...Object.fromEntries(
        ['engine', ...WAGONS].map((name, i) => [
          name,
          { move: through(24, (part): Pair => [0, 1.6 * Math.sin((part * 12 - i / 3) * 2 * Math.PI)]) },
        ]),
      ),
      ...Object.fromEntries(
        WHEELS.map(({ name }) => [
          name,
          {
            turn: [
              [0, 0, 'even'],
              [CROSSING, -3600],
            ],
          },
        ]),
      ),
      light: { size: through(24, (part): Pair => [0.95 + 0.08 * Math.sin(part * 60), 0.8]) },
      ...Object.fromEntries(PUFFS.map(({ name, track }) => [name, track])),
    },
    Object.fromEntries(PUFFS.map(({ name, slot }) => [name, slot])),
  ),
  scale: [1.5, 1.5],
  size: { width: 620, height: 180 },
});
