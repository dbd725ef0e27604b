import { castle } from '../../../src/ui/kit/art/castle.ts';
import { pine } from '../../../src/ui/kit/art/pine.ts';
import { darker, type Hex, lighter } from '../draw/colour.ts';
import type { Random } from '../draw/random.ts';
import {
  at,
  beam,
  circle,
  type Drawing,
  dais,
  fade,
  form,
  glow,
  lamp,
  land,
  paving,
  peak,
  puff,
  rect,
  sky,
  stroke,
  tufts,
  waves,
} from './shapes.ts';

export interface Home {
  far: (random: Random) => Drawing;
  /** The ground under the hero, with what stands on it. */
  near: (random: Random) => Drawing;
}

const cottage = (roof: Hex): Drawing => [
  form(rect(-34, -44, 68, 46), fade(-44, 2, '#FFF3DC', '#D9C2A6')),
  form('M-46 -40L-24 -86H24L46 -40Z', roof),
  form('M4 -86H24L46 -40H14Z', darker(roof, 0.25)),
  form(rect(-8, -26, 16, 28), '#7A5540'),
  form(rect(-26, -30, 11, 12), '#FFD98A'),
  form(rect(16, -30, 11, 12), '#FFD98A'),
];

const broadleaf = (random: Random, colour: Hex): Drawing => [
  stroke('M0 0Q-4 -50 0 -110M0 -60Q16 -84 30 -100', '#7B5138', 20),
  at(0, -150, puff(random, 190, 150, colour)),
];

const banner = (colour: Hex): Drawing => [
  stroke('M0 0V-250', '#8A6340', 10),
  form('M4 -244H86V-110L45 -138L4 -110Z', colour),
  form('M60 -244H86V-110L60 -128Z', darker(colour, 0.25)),
  stroke('M30 -216Q62 -186 40 -160', '#FFF0C8', 7),
  form(circle(0, -254, 9), '#F3CB6D'),
];

/** A town on a hill that has been rebuilt so often that it looks new. */
const human: Home = {
  far: (random) => {
    const hill = waves(735, [30, 900, 200], [10, 330, 0]);
    const roofs: Hex[] = ['#D0685C', '#C98A4A', '#B8546A'];
    return [
      sky('#4E97D1', '#9CD0E8', '#FDF0CF'),
      ...[
        [170, 210, 1],
        [800, 150, 1.2],
        [560, 330, 0.7],
      ].map(([x, y, scale]) => at(x!, y!, puff(random, 260, 90, '#f4fbff'), scale)),
      ...land(waves(640, [34, 700, 100], [14, 240, 60]), '#9cc4d8', '#86b4c4'),
      ...land(waves(690, [40, 820, 500], [12, 300, 0]), '#86bfa6', '#6aa68c'),
      at(690, 700, castle, 2.5),
      ...land(hill, '#8fc873', '#5f9f5c'),
      ...[262, 330, 420, 560, 628, 800].map((x, i) =>
        at(x, hill(x) + 14, cottage(roofs[i % 3]!), 0.8 + (i % 2) * 0.15),
      ),
      ...land(waves(800, [24, 640, 260], [10, 260, 0]), '#7abb62', '#4f9150'),
      ...[190, 350, 812].map((x, i) => at(x, 850 - i * 10, broadleaf(random, '#5fae5c'), 0.62)),
    ];
  },
  near: (random) => {
    const meadow = waves(900, [18, 900, 60], [8, 300, 0]);
    return [
      ...land(meadow, '#86c662', '#3f8148'),
      form('M395 905Q470 1000 380 1120T300 1500H760Q800 1240 690 1110T600 900Z', fade(900, 1500, '#E9D3A0', '#C49A66')),
      ...tufts(random, 46, meadow, '#4f9a50', 30),
      ...Array.from({ length: 40 }, () =>
        form(
          circle(random.between(60, 940), random.between(930, 1100), 5),
          random.pick(['#FFF6DC', '#F9C8D0', '#FFE08A']),
        ),
      ),
      at(258, 940, banner('#3F74BD')),
      at(742, 940, banner('#3F74BD')),
      ...dais('#ecdcb4', '#C99A4A'),
    ];
  },
};

const giant = (random: Random, colour: Hex): Drawing => [
  form('M-62 260Q-40 60 -54 -900H54Q40 60 76 260Z', fade(-600, 260, darker(colour, 0.3), colour)),
  form('M18 -900H54Q40 60 76 260H24Q36 0 18 -900Z', darker(colour, 0.4)),
  ...[-300, -110].flatMap((y, i) => [
    form(`M${-96 + i * 16} ${y}h${180 - i * 24}l-14 20h${-150 + i * 24}Z`, '#A97B4E'),
    ...lamp(-26 + i * 34, y - 40, 9),
    form(`M${-44 + i * 34} ${y}v-42q18 -30 36 0v42Z`, '#FFE2A0'),
  ]),
  at(-70, -380, puff(random, 210, 130, '#4f9f78')),
  at(80, -200, puff(random, 170, 110, '#5bab80')),
];

/** Houses in trees that were old when the first road was laid. */
const sylvan: Home = {
  far: (random) => [
    sky('#17494f', '#4f9a86', '#dff0b4'),
    ...[90, 210, 420, 560, 800, 930].map((x, i) =>
      form(rect(x, 0, 40 + (i % 3) * 18, 1000), fade(0, 900, '#2f7268', '#6fb394'), 0.55),
    ),
    ...land(waves(720, [26, 600, 0], [12, 210, 30]), '#7cc09a', '#4c927c'),
    beam(330, 90, 120, 860, '#fff7c8'),
    beam(560, 60, 130, 820, '#fff7c8'),
    at(262, 620, giant(random, '#8a6a50')),
    at(742, 660, giant(random, '#7d6250'), 0.9),
    stroke('M300 516Q500 640 712 500', '#C29A62', 7),
    stroke('M300 492Q500 612 712 474', '#C29A62', 4),
    ...land(waves(830, [20, 700, 100], [9, 240, 0]), '#5aa878', '#33775f'),
  ],
  near: (random) => {
    const moss = waves(905, [16, 800, 260], [9, 260, 40]);
    return [
      ...land(moss, '#5db06c', '#1f5a4c'),
      ...tufts(random, 60, moss, '#3d8a5c', 46),
      ...[
        [236, 950, 1],
        [280, 974, 0.7],
        [762, 946, 1.1],
        [718, 976, 0.7],
      ].map(([x, y, scale]) =>
        at(
          x!,
          y!,
          [
            ...glow(0, -58, 60, '#9ff0e0'),
            form('M-10 0Q-6 -30 -9 -52H9Q6 -30 12 0Z', '#F4ECD8'),
            form('M-44 -46Q-40 -98 0 -98T44 -46Q0 -30 -44 -46Z', fade(-98, -40, '#B8F6E6', '#3FA896')),
            form(circle(-16, -66, 6) + circle(12, -76, 7) + circle(22, -56, 4), '#F4FFF8'),
          ],
          scale,
        ),
      ),
      ...dais('#cfe0b4', '#5f9f6c'),
    ];
  },
};

const brazier: Drawing = [
  ...glow(0, -130, 110, '#ffb45a'),
  form('M-16 0L-8 -84H8L16 0Z', '#5b6178'),
  form('M-42 -112H42L24 -78H-24Z', '#767d98'),
  form('M-30 -112Q-40 -160 -6 -196Q-4 -168 12 -176Q40 -150 30 -112Z', fade(-196, -112, '#FFD36A', '#EE6A2E')),
  form('M-14 -112Q-18 -140 2 -158Q20 -136 14 -112Z', '#FFF2B0'),
];

/** A hall in the mountain, with the forge burning behind its gate. */
const dwarf: Home = {
  far: () => [
    sky('#5a74b4', '#a9bedf', '#fbe6cf'),
    ...peak(120, 800, 520, 520, '#8fa0c8', '#f5f9ff'),
    ...peak(890, 800, 560, 590, '#8798c2', '#f5f9ff'),
    ...peak(500, 860, 900, 760, '#7483ac', '#eef4ff'),
    ...glow(500, 690, 300, '#ffb45a'),
    form('M330 880V640Q330 470 500 440Q670 470 670 640V880Z', '#56608a'),
    form('M352 880V648Q352 500 500 470Q648 500 648 648V880Z', fade(470, 880, '#FFE7A4', '#F09A4A', '#B9502E')),
    ...[372, 448, 552, 628].map((x) =>
      form(rect(x - 13, 480 + Math.abs(x - 500) * 0.5, 26, 400), fade(480, 880, '#8f9ac0', '#4d567c')),
    ),
    form('M310 646H690L676 676H324Z', '#8F9AC0'),
    form('M500 500l40 42l-40 42l-40 -42Z', '#FFE7A4'),
    ...[250, 312, 700, 762].map((x) => at(x, 872, pine, 1.1)),
    ...land(waves(860, [12, 500, 0]), '#c4cde4', '#8d9bc0'),
  ],
  near: () => [
    ...land(waves(912, [5, 700, 0]), '#b4bed8', '#4d567c'),
    ...paving(914, '#6d7699', 12),
    at(238, 968, brazier),
    at(762, 968, brazier),
    ...dais('#dfe3ee', '#C99A4A'),
  ],
};

const cog = (r: number, teeth: number): string => {
  const points = Array.from({ length: teeth * 4 }, (_, i) => {
    const angle = (i / (teeth * 4)) * Math.PI * 2;
    const reach = i % 4 < 2 ? r : r * 0.8;
    return `${(Math.cos(angle) * reach).toFixed(1)} ${(Math.sin(angle) * reach).toFixed(1)}`;
  });
  return `M${points.join('L')}Z`;
};

const wheel = (r: number, teeth: number, colour: Hex): Drawing => [
  at(4, 6, [form(cog(r, teeth), darker(colour, 0.5))]),
  form(cog(r, teeth), colour),
  form(circle(0, 0, r * 0.56), darker(colour, 0.3)),
  form(circle(-2, -3, r * 0.5), lighter(colour, 0.2)),
  form(circle(0, 0, r * 0.16), darker(colour, 0.55)),
];

const mill = (colour: Hex, turn: number): Drawing => [
  form('M-44 0L-28 -190H28L44 0Z', fade(-190, 0, lighter(colour, 0.3), colour)),
  form('M8 -190H28L44 0H16Z', darker(colour, 0.25)),
  form('M-38 -186Q0 -262 38 -186Z', '#4F9C96'),
  form(rect(-10, -40, 20, 40), '#5A3D3A'),
  ...lamp(0, -116, 8),
  ...[0, 1, 2, 3].map((i) => {
    const angle = turn + (i * Math.PI) / 2;
    const [x, y] = [Math.cos(angle), Math.sin(angle)];
    const point = (along: number, aside: number) => `${x * along - y * aside} ${-200 + y * along + x * aside}`;
    return form(`M${point(10, 0)}L${point(130, 0)}L${point(130, 30)}L${point(24, 26)}Z`, '#FFF1D2');
  }),
  form(circle(0, -200, 10), '#C98A3C'),
];

/** Mills, chimneys and wheels, all of which do something. */
const tinker: Home = {
  far: (random) => [
    sky('#3f8fa0', '#9fd2c4', '#ffe3b8'),
    at(220, 200, puff(random, 240, 90, '#eefaf4')),
    at(790, 300, puff(random, 220, 80, '#eefaf4')),
    ...land(waves(650, [40, 640, 0], [16, 230, 0]), '#a4ccb8', '#7fae9c'),
    at(300, 690, mill('#D8A878', 0.4), 1.2),
    at(742, 700, mill('#C9936C', 1.1), 1.4),
    ...land(waves(725, [26, 760, 300], [10, 260, 0]), '#c8ad72', '#9a7e58'),
    ...[
      [392, 760, 1],
      [566, 750, 1.2],
      [650, 776, 0.9],
    ].flatMap(([x, y, scale]) => [
      at(x! + 26 * scale!, y! - 170 * scale!, puff(random, 90, 60, '#fff6e6'), scale),
      at(
        x!,
        y!,
        [
          form(rect(16, -140, 20, 80), '#8A5B48'),
          form(rect(-44, -70, 88, 76), fade(-70, 6, '#F6DDB4', '#C79A72')),
          form('M-54 -66Q0 -134 54 -66Z', '#C9774A'),
          form('M14 -92Q40 -84 54 -66H20Z', '#9C5638'),
          form(circle(0, -36, 13), '#FFE2A0'),
        ],
        scale,
      ),
    ]),
    ...land(waves(825, [16, 560, 100]), '#b09a64', '#7d6a4c'),
  ],
  near: () => [
    ...land(waves(905, [8, 800, 0]), '#c9a878', '#5d4436'),
    ...paving(906, '#6f4d38', 8),
    at(226, 900, wheel(86, 10, '#d29a54')),
    at(300, 956, wheel(44, 8, '#8fa6a8')),
    at(778, 892, wheel(96, 11, '#c88a4c')),
    at(700, 958, wheel(40, 8, '#8fa6a8')),
    ...dais('#efd9ae', '#b9743a'),
  ],
};

export const accord = { human, sylvan, dwarf, tinker };
