import { darker, type Hex, lighter } from '../draw/colour.ts';
import { Random } from '../draw/random.ts';
import {
  beam,
  circle,
  type Drawing,
  fade,
  filledShape,
  glow,
  placeAt,
  rect,
  SIZE,
  strokedShape,
} from '../homes/shapes.ts';
import { wheel } from '../homes/tinker.ts';

const RAIL_Y = 860;
const ROCK: Hex = '#43406e';

const edgePoints = (height: (x: number) => number): string =>
  Array.from({ length: 26 }, (_, i) => `${i * 40} ${height(i * 40)}`).join('L');

/** Pointed rocks along an edge: they hang from the roof if `down`, else they rise from the ground. */
function pointedRocks(random: Random, y: number, reach: number, colour: Hex, down: boolean): Drawing {
  const way = down ? 1 : -1;
  return Array.from({ length: 15 }, (_, i) => {
    const x = i * 72 + random.between(-20, 20);
    const half = random.between(24, 52);
    const long = reach * random.between(0.35, 1) * way;
    return placeAt(x, y, [
      filledShape(
        `M${-half} ${-40 * way}Q${-half * 0.7} ${long * 0.5} 0 ${long}Q${half * 0.7} ${long * 0.5} ${half} ${-40 * way}Z`,
        colour,
      ),
      filledShape(
        `M0 ${long}Q${half * 0.7} ${long * 0.5} ${half} ${-40 * way}H${half * 0.3}Q${half * 0.2} ${long * 0.5} 0 ${long}Z`,
        darker(colour, 0.25),
      ),
    ]);
  });
}

const crystal = (colour: Hex): Drawing => [
  ...glow(0, -40, 90, colour),
  filledShape('M-14 0L-22 -52L-6 -84L8 -50L6 0Z', colour),
  filledShape('M-6 -84L8 -50L6 0H-4Z', darker(colour, 0.25)),
  filledShape('M4 0L10 -40L28 -62L36 -34L26 0Z', lighter(colour, 0.3)),
];

/** Background of the journey by train: a cave below the clockmakers' town, whose cogwheels reach down into it. */
export function cave(): Drawing {
  const random = new Random('cave');
  return [
    filledShape(rect(0, 0, SIZE.width, SIZE.height), fade(0, 1100, '#2b2a55', '#6b5f96', '#c98f7a')),
    beam(620, 90, -160, 900, '#ffe0a8'),
    beam(250, 60, 80, 900, '#ffe0a8'),
    placeAt(770, 330, wheel(170, 14, '#7a6a8e')),
    placeAt(560, 250, wheel(92, 10, '#6a6290')),
    placeAt(180, 300, wheel(130, 12, '#6f6690')),
    ...pointedRocks(random, 30, 330, '#3a3866', true),
    filledShape(
      `M0 ${SIZE.height}L${edgePoints((x) => 700 + 50 * Math.sin(x / 90) + 24 * Math.sin(x / 33))}V${SIZE.height}Z`,
      fade(640, 1100, '#5c5486', ROCK),
    ),
    ...[
      [90, 730, 1.1, '#7fe0d4'],
      [330, 690, 0.8, '#ffb07a'],
      [610, 760, 1, '#7fe0d4'],
      [900, 700, 1.3, '#c58af0'],
    ].map(([x, y, size, colour]) => placeAt(x as number, y as number, crystal(colour as Hex), size as number)),
  ];
}

const arch = (x: number): Drawing => [
  placeAt(x, RAIL_Y + 66, [
    filledShape('M-92 0V190Q-92 330 -92 640H92V190Q92 40 0 40Q-92 40 -92 190Z', '#2a2850'),
    strokedShape('M-92 640V190Q-92 40 0 40Q92 40 92 190V640', '#9a8296', 20),
    strokedShape('M-92 640V190Q-92 40 0 40Q92 40 92 190V640', '#5d4a66', 3),
  ]),
];

/** Stone bridge that carries the rails. */
export const viaduct = (): Drawing => [
  filledShape(rect(0, RAIL_Y + 18, SIZE.width, SIZE.height), fade(RAIL_Y, SIZE.height, '#8a7488', '#3c3560')),
  ...Array.from({ length: 12 }, (_, row) =>
    strokedShape(
      `M0 ${RAIL_Y + 70 + row * 48}H${SIZE.width}${Array.from({ length: 15 }, (_, i) => `M${i * 76 + (row % 2) * 38} ${RAIL_Y + 70 + row * 48}v48`).join('')}`,
      '#4b4168',
      3,
      0.5,
    ),
  ),
  ...[110, 500, 890].flatMap(arch),
  filledShape(rect(0, RAIL_Y + 14, SIZE.width, 44), '#b39a9c'),
  filledShape(rect(0, RAIL_Y + 46, SIZE.width, 12), '#6f5a74'),
  ...Array.from({ length: 22 }, (_, i) => filledShape(rect(i * 48 + 6, RAIL_Y + 8, 26, 14), '#6d4a3c')),
  filledShape(rect(0, RAIL_Y, SIZE.width, 8), '#d8dcec'),
  filledShape(rect(0, RAIL_Y + 6, SIZE.width, 4), '#5d6078'),
];

/** Lantern that hangs from the roof on a chain. */
const lantern = (x: number, y: number): Drawing => [
  strokedShape(`M${x} 0V${y - 44}`, '#161c38', 7),
  ...glow(x, y, 120, '#ffc46a'),
  placeAt(x, y, [
    filledShape('M-34 -18L0 -48L34 -18Z', '#161c38'),
    filledShape('M-22 -18H22L28 30H-28Z', '#ffe9a0'),
    filledShape('M2 -18H22L28 30H2Z', '#ffc46a'),
    strokedShape('M-22 -18L-28 30H28L22 -18M0 -18V30', '#161c38', 6),
    filledShape('M-32 30H32L20 44H-20Z', '#161c38'),
  ]),
];

/** Rocks and lanterns in front of the train. */
export function foreground(): Drawing {
  const random = new Random('foreground');
  return [
    ...lantern(226, 500),
    ...lantern(760, 400),
    ...pointedRocks(random, 30, 190, '#1f2046', true),
    ...pointedRocks(random, SIZE.height - 30, 230, '#1b1c3e', false),
    filledShape(circle(0, SIZE.height, 210) + circle(SIZE.width, SIZE.height, 240), '#1b1c3e'),
  ];
}
