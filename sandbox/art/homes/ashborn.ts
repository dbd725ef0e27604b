import { darker, type Hex, lighter } from '../draw/colour.ts';
import type { Random } from '../draw/random.ts';
import {
  circle,
  type Drawing,
  fade,
  filledShape,
  glow,
  type Home,
  land,
  placeAt,
  platform,
  puff,
  sky,
  strokedShape,
  waves,
} from './shapes.ts';

/** Six-sided columns of basalt, side by side. */
const basalt = (random: Random, count: number, colour: Hex): Drawing =>
  Array.from({ length: count }, (_, i) => {
    const x = (i - count / 2) * 40;
    const height = random.between(110, 260) * (1.25 - Math.abs(i - count / 2) / count);
    return placeAt(x, 0, [
      filledShape(`M-20 10V${-height}l20 -9l20 9V10Z`, colour),
      filledShape(`M4 10V${-height + 4}l16 -4V10Z`, darker(colour, 0.35)),
      filledShape(`M-20 ${-height}l20 -9l20 9l-16 8Z`, lighter(colour, 0.25)),
    ]);
  });

const lava = ['#FFE08A', '#F58A3C', '#C7382F'] as const;

/** Home of the Ashborn: a volcano with lava. */
export const ashborn: Home = {
  far: (random) => [
    sky('#2a2146', '#7d3a5c', '#f59a5a'),
    placeAt(530, 250, puff(random, 420, 170, '#6a4566')),
    placeAt(380, 180, puff(random, 300, 130, '#5a3c62')),
    ...glow(500, 330, 200, '#ff9a4a'),
    filledShape('M60 820Q330 640 420 330H580Q680 640 960 820Z', fade(330, 820, '#6b4566', '#46304f')),
    filledShape('M580 330Q680 640 960 820H640Q600 560 520 330Z', '#3A2846'),
    filledShape('M420 330Q500 300 580 330Q500 366 420 330Z', '#FFE08A'),
    filledShape('M470 340Q486 470 440 560T420 800H486Q470 660 508 560T520 344Z', fade(330, 820, ...lava)),
    filledShape('M536 342Q552 440 600 520T640 760H676Q660 600 620 510T560 338Z', fade(330, 800, ...lava)),
    ...land(waves(770, [24, 560, 0], [12, 190, 40]), '#6b4864', '#452f4c'),
    placeAt(258, 850, basalt(random, 6, '#5c4a68')),
    placeAt(752, 860, basalt(random, 7, '#5c4a68')),
    ...land(waves(850, [14, 640, 200]), '#57405c', '#36263f'),
  ],
  near: (random) => {
    const ash = waves(908, [10, 700, 0], [5, 210, 0]);
    const cracks = [
      'M0 1010Q150 980 250 1030T420 1100',
      'M1000 990Q840 1000 760 1060T560 1150',
      'M180 900Q240 960 210 1030',
    ];
    return [
      ...land(ash, '#6d5468', '#2d2036', 500, '#a57a78'),
      ...cracks.flatMap((d) => [
        strokedShape(d, '#F58A3C', 16, 0.35),
        strokedShape(d, '#F58A3C', 8),
        strokedShape(d, '#FFE08A', 3),
      ]),
      placeAt(222, 962, basalt(random, 3, '#6a5674')),
      placeAt(786, 966, basalt(random, 3, '#6a5674')),
      ...Array.from({ length: 26 }, () =>
        filledShape(circle(random.between(90, 910), random.between(420, 1000), random.between(2, 5)), '#FFC36A', 0.85),
      ),
      ...platform('#b59aa0', '#F0A050'),
    ];
  },
};
