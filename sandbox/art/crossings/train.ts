import type { Hex } from '../draw/colour.ts';
import { oval, type Part } from '../draw/outline.ts';
import { SHAPES } from '../effects/shapes.ts';
import type { Keys, Pair, Rig, Slot, Track } from '../rig/rig.ts';
import { CROSSING_SECONDS, crossingMove, evenKeys, paintedParts, singleAnimation, slotsNamed } from './vehicle.ts';

const SCALE = 1.7;
const HALF_WIDTH = 230;

const colours = {
  red: '#c2473f',
  gold: '#e8b552',
  brass: '#d8964a',
  teal: '#3f8a8c',
  glass: '#ffe9a0',
  iron: '#5d6078',
} as const;

const parts: Readonly<Record<string, Part<keyof typeof colours>>> = {
  engine: [
    ['form', 'iron', 'M52 2L82 2L64 -18L52 -18Z', { light: [2, -3] }],
    ['form', 'brass', 'M30 -62L44 -62L41 -92L48 -98L26 -98L33 -92Z', { light: [3, -3] }],
    [
      'form',
      'brass',
      'M-16 -12L-16 -58Q20 -66 60 -58Q70 -36 60 -12Z',
      { light: [4, -5], on: [['line', 'gold', 5, 'M8 -70L8 0M36 -70L36 0']] },
    ],
    ['form', 'gold', 'M-4 -62Q4 -78 12 -62Z', { edge: 2, light: [1, -2] }],
    ['form', 'teal', 'M-62 -8L-62 -88L-12 -88L-12 -8Z', { light: [4, -4] }],
    ['form', 'glass', 'M-50 -76L-24 -76L-24 -52L-50 -52Z', { edge: 2 }],
    ['form', 'gold', 'M-70 -96L-4 -96L-8 -84L-66 -84Z', { light: [2, -2] }],
    ['form', 'glass', oval(66, -44, 8), { edge: 2 }],
  ],
  wagon: [
    ['line', 'ink', 8, 'M58 -8L82 -8'],
    ['form', 'teal', 'M-64 -8L-64 -72L60 -72L60 -8Z', { light: [4, -4], on: [['line', 'gold', 5, 'M-70 -20L70 -20']] }],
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
};

const WAGONS = ['wagon1', 'wagon2'];
const CARS = ['engine', ...WAGONS];
const WHEELS = CARS.flatMap((car) => [-34, 34].map((x) => ({ name: `${car}_${x}`, parent: car, x, y: -2 })));

const crossingKeys = crossingMove(HALF_WIDTH, SCALE);
const [[, [start]], [, [end]]] = crossingKeys as [(typeof crossingKeys)[number], (typeof crossingKeys)[number]];
const CHIMNEY = { x: 177, y: 112 };

/** Clouds of steam that the chimney leaves behind. */
const PUFFS = [0.3, 0.5, 0.7, 0.9, 1.1, 1.3].map((from, i) => {
  const x = start + (end - start) * (from / CROSSING_SECONDS) + CHIMNEY.x;
  const grow = <Value>(first: Value, last: Value): Keys<Value> => [
    [0, first],
    [from, first, 'out'],
    [from + 0.6, last],
  ];
  const colour: Keys<Hex> = [
    [0, '#fff4e000', 'step'],
    [from, '#fff4e0d0'],
    [from + 0.6, '#fff4e000'],
  ];
  const track: Track = {
    move: grow<Pair>([x, CHIMNEY.y], [x + 30, CHIMNEY.y + 60]),
    size: grow<Pair>([0.6, 0.6], [2.4, 2.4]),
  };
  return { name: `puff${i}`, track, slot: { colour } };
});

const tracksByName = (names: readonly string[], track: (i: number) => Track): Record<string, Track> =>
  Object.fromEntries(names.map((name, i) => [name, track(i)]));

const rolling: Track = {
  turn: [
    [0, 0, 'even'],
    [CROSSING_SECONDS, -3600],
  ],
};

/** Train that runs through the tunnels below the clockmakers' town. */
export const train = (): Rig => ({
  parts: { ...paintedParts(parts, colours), puff: SHAPES.puff, light: SHAPES.glow },
  bones: [
    { name: 'root' },
    { name: 'all', parent: 'root', y: 17 },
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
    ...slotsNamed('engine'),
    ...WHEELS.map(({ name }): Slot => ({ name, bone: name, parts: ['wheel'] })),
    { name: 'light', bone: 'light', parts: ['light'], glow: true, tint: '#ffd65ad0' },
  ],
  movements: singleAnimation(
    {
      all: { move: crossingKeys },
      ...tracksByName(CARS, (i) => ({
        move: evenKeys(24, (part): Pair => [0, 1.6 * Math.sin((part * 12 - i / 3) * 2 * Math.PI)]),
      })),
      ...tracksByName(
        WHEELS.map(({ name }) => name),
        () => rolling,
      ),
      light: { size: evenKeys(24, (part): Pair => [0.95 + 0.08 * Math.sin(part * 60), 0.8]) },
      ...Object.fromEntries(PUFFS.map(({ name, track }) => [name, track])),
    },
    Object.fromEntries(PUFFS.map(({ name, slot }) => [name, slot])),
  ),
  scale: [SCALE, SCALE],
  size: { width: HALF_WIDTH * 2 * SCALE, height: 118 * SCALE },
});
