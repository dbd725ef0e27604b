import { castle } from '../../../src/ui/kit/art/castle.ts';
import { darker, type Hex } from '../draw/colour.ts';
import type { Random } from '../draw/random.ts';
import {
  circle,
  type Drawing,
  fade,
  filledShape,
  type Home,
  land,
  placeAt,
  platform,
  puff,
  rect,
  sky,
  strokedShape,
  tufts,
  waves,
} from './shapes.ts';

const cottage = (roof: Hex): Drawing => [
  filledShape(rect(-34, -44, 68, 46), fade(-44, 2, '#FFF3DC', '#D9C2A6')),
  filledShape('M-46 -40L-24 -86H24L46 -40Z', roof),
  filledShape('M4 -86H24L46 -40H14Z', darker(roof, 0.25)),
  filledShape(rect(-8, -26, 16, 28), '#7A5540'),
  filledShape(rect(-26, -30, 11, 12), '#FFD98A'),
  filledShape(rect(16, -30, 11, 12), '#FFD98A'),
];

const broadleaf = (random: Random, colour: Hex): Drawing => [
  strokedShape('M0 0Q-4 -50 0 -110M0 -60Q16 -84 30 -100', '#7B5138', 20),
  placeAt(0, -150, puff(random, 190, 150, colour)),
];

const banner = (colour: Hex): Drawing => [
  strokedShape('M0 0V-250', '#8A6340', 10),
  filledShape('M4 -244H86V-110L45 -138L4 -110Z', colour),
  filledShape('M60 -244H86V-110L60 -128Z', darker(colour, 0.25)),
  strokedShape('M30 -216Q62 -186 40 -160', '#FFF0C8', 7),
  filledShape(circle(0, -254, 9), '#F3CB6D'),
];

/** Home of the humans: a town on a hill. */
export const human: Home = {
  far: (random) => {
    const hill = waves(735, [30, 900, 200], [10, 330, 0]);
    const roofs: Hex[] = ['#D0685C', '#C98A4A', '#B8546A'];
    return [
      sky('#4E97D1', '#9CD0E8', '#FDF0CF'),
      ...[
        [170, 210, 1],
        [800, 150, 1.2],
        [560, 330, 0.7],
      ].map(([x, y, scale]) => placeAt(x!, y!, puff(random, 260, 90, '#f4fbff'), scale)),
      ...land(waves(640, [34, 700, 100], [14, 240, 60]), '#9cc4d8', '#86b4c4'),
      ...land(waves(690, [40, 820, 500], [12, 300, 0]), '#86bfa6', '#6aa68c'),
      placeAt(690, 700, castle, 2.5),
      ...land(hill, '#8fc873', '#5f9f5c'),
      ...[262, 330, 420, 560, 628, 800].map((x, i) =>
        placeAt(x, hill(x) + 14, cottage(roofs[i % 3]!), 0.8 + (i % 2) * 0.15),
      ),
      ...land(waves(800, [24, 640, 260], [10, 260, 0]), '#7abb62', '#4f9150'),
      ...[190, 350, 812].map((x, i) => placeAt(x, 850 - i * 10, broadleaf(random, '#5fae5c'), 0.62)),
    ];
  },
  near: (random) => {
    const meadow = waves(900, [18, 900, 60], [8, 300, 0]);
    return [
      ...land(meadow, '#86c662', '#3f8148'),
      filledShape(
        'M395 905Q470 1000 380 1120T300 1500H760Q800 1240 690 1110T600 900Z',
        fade(900, 1500, '#E9D3A0', '#C49A66'),
      ),
      ...tufts(random, 46, meadow, '#4f9a50', 30),
      ...Array.from({ length: 40 }, () =>
        filledShape(
          circle(random.between(60, 940), random.between(930, 1100), 5),
          random.pick(['#FFF6DC', '#F9C8D0', '#FFE08A']),
        ),
      ),
      placeAt(258, 940, banner('#3F74BD')),
      placeAt(742, 940, banner('#3F74BD')),
      ...platform('#ecdcb4', '#C99A4A'),
    ];
  },
};
