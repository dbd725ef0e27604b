import { darker, type Hex, lighter } from '../draw/colour.ts';
import type { Random } from '../draw/random.ts';
import type { Home } from './accord.ts';
import {
  at,
  circle,
  type Drawing,
  dais,
  fade,
  form,
  glow,
  lamp,
  land,
  peak,
  puff,
  rect,
  sky,
  stroke,
  tufts,
  waves,
} from './shapes.ts';

/** Six-sided columns, side by side, as lava leaves them. */
const basalt = (random: Random, count: number, colour: Hex): Drawing =>
  Array.from({ length: count }, (_, i) => {
    const x = (i - count / 2) * 40;
    const height = random.between(110, 260) * (1.25 - Math.abs(i - count / 2) / count);
    return at(x, 0, [
      form(`M-20 10V${-height}l20 -9l20 9V10Z`, colour),
      form(`M4 10V${-height + 4}l16 -4V10Z`, darker(colour, 0.35)),
      form(`M-20 ${-height}l20 -9l20 9l-16 8Z`, lighter(colour, 0.25)),
    ]);
  });

const lava = ['#FFE08A', '#F58A3C', '#C7382F'] as const;

/** Where the fire came out of the ground, and people walked out of the fire. */
const ashborn: Home = {
  far: (random) => [
    sky('#2a2146', '#7d3a5c', '#f59a5a'),
    at(530, 250, puff(random, 420, 170, '#6a4566')),
    at(380, 180, puff(random, 300, 130, '#5a3c62')),
    ...glow(500, 330, 200, '#ff9a4a'),
    form('M60 820Q330 640 420 330H580Q680 640 960 820Z', fade(330, 820, '#6b4566', '#46304f')),
    form('M580 330Q680 640 960 820H640Q600 560 520 330Z', '#3A2846'),
    form('M420 330Q500 300 580 330Q500 366 420 330Z', '#FFE08A'),
    form('M470 340Q486 470 440 560T420 800H486Q470 660 508 560T520 344Z', fade(330, 820, ...lava)),
    form('M536 342Q552 440 600 520T640 760H676Q660 600 620 510T560 338Z', fade(330, 800, ...lava)),
    ...land(waves(770, [24, 560, 0], [12, 190, 40]), '#6b4864', '#452f4c'),
    at(258, 850, basalt(random, 6, '#5c4a68')),
    at(752, 860, basalt(random, 7, '#5c4a68')),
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
      ...cracks.flatMap((d) => [stroke(d, '#F58A3C', 16, 0.35), stroke(d, '#F58A3C', 8), stroke(d, '#FFE08A', 3)]),
      at(222, 962, basalt(random, 3, '#6a5674')),
      at(786, 966, basalt(random, 3, '#6a5674')),
      ...Array.from({ length: 26 }, () =>
        form(circle(random.between(90, 910), random.between(420, 1000), random.between(2, 5)), '#FFC36A', 0.85),
      ),
      ...dais('#b59aa0', '#F0A050'),
    ];
  },
};

const hut = (roof: Hex): Drawing => [
  stroke('M-40 -60L-48 70M0 -60V76M40 -60L48 70', '#6E5140', 9),
  form(rect(-66, -66, 132, 12), '#9A7350'),
  form(rect(-46, -122, 92, 58), fade(-122, -64, '#E2CFA0', '#A98A62')),
  form(rect(-13, -104, 26, 40), '#5A4238'),
  form('M-70 -114Q-30 -130 0 -212Q30 -130 70 -114Q0 -96 -70 -114Z', roof),
  form('M0 -212Q30 -130 70 -114Q50 -106 22 -104Q20 -150 0 -212Z', darker(roof, 0.25)),
  ...lamp(56, -84, 7),
];

const willow = (random: Random): Drawing => [
  stroke('M0 0Q-14 -90 8 -190M-4 -100Q-40 -150 -60 -180M2 -130Q40 -170 60 -190', '#5F4A44', 20),
  at(0, -210, puff(random, 250, 120, '#6fa878')),
  ...Array.from({ length: 13 }, (_, i) => {
    const x = (i - 6) * 19;
    return stroke(`M${x} -220Q${x * 1.25} -150 ${x * 1.2} ${-60 - Math.abs(i - 6) * 9}`, '#7fb884', 7);
  }),
];

const lily: Drawing = [
  form(`${circle(0, 0, 34, 11)}M0 0L34 -8V6Z`, '#5fa56a'),
  form('M-4 -4Q-16 -22 -8 -26Q0 -34 8 -26Q16 -22 4 -4Z', '#F7C4D4'),
];

/** Lanterns over still water, for all who have lost the way. */
const fenfolk: Home = {
  far: (random) => [
    sky('#234663', '#5b9a98', '#e8ecb0'),
    form(circle(250, 300, 74), '#FFF6D8', 0.85),
    ...land(waves(640, [22, 700, 0], [10, 200, 0]), '#6fa8a0', '#568c8c'),
    ...land(waves(690, [16, 480, 60]), '#4f8c84', '#3d7470'),
    form(rect(0, 718, 1000, 300), fade(718, 1000, '#a9d8c0', '#3f7f88')),
    ...Array.from({ length: 22 }, () => {
      const [x, y] = [random.between(0, 960), random.between(735, 900)];
      return stroke(`M${x} ${y}h${random.between(30, 110)}`, '#E9F8DC', 4, 0.5);
    }),
    at(266, 766, hut('#A8794A'), 1.25),
    at(420, 738, hut('#8E6A58'), 0.7),
    at(738, 756, hut('#B0834E'), 1.35),
    at(150, 800, willow(random), 1.3),
    at(880, 792, willow(random), 1.4),
  ],
  near: (random) => {
    const bank = waves(914, [12, 620, 0], [6, 180, 0]);
    return [
      at(210, 890, lily),
      at(330, 872, lily, 0.7),
      at(690, 880, lily, 0.9),
      ...land(bank, '#7fae62', '#274f4c'),
      ...tufts(random, 70, bank, '#447c58', 70),
      ...[
        [246, 0],
        [754, 1],
      ].flatMap(([x, side]) => [
        stroke(`M${x} 968V730q${side ? -1 : 1} -26 ${side ? -40 : 40} -26`, '#6E5140', 10),
        ...lamp(x! + (side ? -40 : 40), 742, 17),
        stroke(`M${x! + (side ? -40 : 40)} 704v18`, '#6E5140', 5),
      ]),
      ...dais('#cbb98c', '#6f9f6a'),
    ];
  },
};

const mesa = (width: number, height: number, colour: Hex): Drawing => [
  form(
    `M${-width / 2 - 50} 0L${-width / 2} ${-height}H${width / 2}L${width / 2 + 50} 0Z`,
    fade(-height, 0, lighter(colour, 0.15), colour),
  ),
  form(`M${width * 0.18} ${-height}H${width / 2}L${width / 2 + 50} 0H${width * 0.3}Z`, darker(colour, 0.2)),
  ...[0.3, 0.55].map((part) =>
    stroke(`M${-width / 2 - part * 40} ${-height * (1 - part)}H${width / 2 + part * 40}`, darker(colour, 0.3), 7, 0.5),
  ),
];

const horns: Drawing = [
  stroke('M-96 0Q-130 -190 -20 -280', '#8A6A50', 46),
  stroke('M96 0Q130 -190 20 -280', '#8A6A50', 46),
  stroke('M-96 0Q-130 -190 -20 -280', '#FFF0D0', 34),
  stroke('M96 0Q130 -190 20 -280', '#F0D8B0', 34),
  ...[0, 1, 2].map((i) => stroke(`M${-128 + i * 6} ${-50 - i * 62}h36M${92 - i * 6} ${-50 - i * 62}h36`, '#C7743E', 9)),
];

const drum: Drawing = [
  form('M-44 -70L-36 0Q0 14 36 0L44 -70Z', '#B5533A'),
  stroke('M-40 -66L-18 4L0 -62L18 4L40 -66', '#FFE2A8', 5),
  form(circle(0, -70, 45, 13), '#FFF2D4'),
  stroke(circle(0, -70, 45, 13), '#7D4A34', 5),
];

/** Red rock that has always stood there, and the arches of those who came before. */
const stonehorn: Home = {
  far: (random) => [
    sky('#3c8cb8', '#a6d4cf', '#ffe6b0'),
    at(720, 180, puff(random, 260, 80, '#fff8ec')),
    at(230, 780, mesa(300, 360, '#d98a5a')),
    at(800, 780, mesa(260, 440, '#cf7c52')),
    at(520, 790, mesa(190, 220, '#e09a66')),
    ...land(waves(745, [24, 760, 0], [8, 250, 0]), '#eab676', '#d08f5a'),
    at(300, 800, horns, 0.6),
    ...peak(420, 806, 120, 130, '#f3ddb4'),
    ...peak(640, 812, 150, 160, '#f3ddb4'),
    ...peak(716, 818, 110, 116, '#e8c898'),
    ...land(waves(835, [18, 620, 200]), '#e2a668', '#c07e4e'),
  ],
  near: (random) => {
    const sand = waves(906, [10, 820, 0], [5, 260, 0]);
    return [
      ...land(sand, '#efbd7c', '#a5603c'),
      ...Array.from({ length: 7 }, (_, i) =>
        stroke(`M${(i * 190) % 900} ${1010 + i * 24}q60 -14 130 0`, '#c98850', 5, 0.7),
      ),
      ...tufts(random, 22, sand, '#a88a4c', 34),
      at(236, 976, drum, 1.1),
      at(300, 990, drum, 0.75),
      at(764, 976, drum, 1.15),
      ...dais('#f6dfb4', '#c7743e'),
    ];
  },
};

export const clans = { ashborn, fenfolk, stonehorn };
