import { darker, type Hex } from '../draw/colour.ts';
import type { Random } from '../draw/random.ts';
import {
  beam,
  circle,
  type Drawing,
  fade,
  filledShape,
  glow,
  type Home,
  lamp,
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

const giant = (random: Random, colour: Hex): Drawing => [
  filledShape('M-62 260Q-40 60 -54 -900H54Q40 60 76 260Z', fade(-600, 260, darker(colour, 0.3), colour)),
  filledShape('M18 -900H54Q40 60 76 260H24Q36 0 18 -900Z', darker(colour, 0.4)),
  ...[-300, -110].flatMap((y, i) => [
    filledShape(`M${-96 + i * 16} ${y}h${180 - i * 24}l-14 20h${-150 + i * 24}Z`, '#A97B4E'),
    ...lamp(-26 + i * 34, y - 40, 9),
    filledShape(`M${-44 + i * 34} ${y}v-42q18 -30 36 0v42Z`, '#FFE2A0'),
  ]),
  placeAt(-70, -380, puff(random, 210, 130, '#4f9f78')),
  placeAt(80, -200, puff(random, 170, 110, '#5bab80')),
];

/** Home of the Sylvans: houses in old trees. */
export const sylvan: Home = {
  far: (random) => [
    sky('#17494f', '#4f9a86', '#dff0b4'),
    ...[90, 210, 420, 560, 800, 930].map((x, i) =>
      filledShape(rect(x, 0, 40 + (i % 3) * 18, 1000), fade(0, 900, '#2f7268', '#6fb394'), 0.55),
    ),
    ...land(waves(720, [26, 600, 0], [12, 210, 30]), '#7cc09a', '#4c927c'),
    beam(330, 90, 120, 860, '#fff7c8'),
    beam(560, 60, 130, 820, '#fff7c8'),
    placeAt(262, 620, giant(random, '#8a6a50')),
    placeAt(742, 660, giant(random, '#7d6250'), 0.9),
    strokedShape('M300 516Q500 640 712 500', '#C29A62', 7),
    strokedShape('M300 492Q500 612 712 474', '#C29A62', 4),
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
        placeAt(
          x!,
          y!,
          [
            ...glow(0, -58, 60, '#9ff0e0'),
            filledShape('M-10 0Q-6 -30 -9 -52H9Q6 -30 12 0Z', '#F4ECD8'),
            filledShape('M-44 -46Q-40 -98 0 -98T44 -46Q0 -30 -44 -46Z', fade(-98, -40, '#B8F6E6', '#3FA896')),
            filledShape(circle(-16, -66, 6) + circle(12, -76, 7) + circle(22, -56, 4), '#F4FFF8'),
          ],
          scale,
        ),
      ),
      ...platform('#cfe0b4', '#5f9f6c'),
    ];
  },
};
