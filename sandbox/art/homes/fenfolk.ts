import { darker, type Hex } from '../draw/colour.ts';
import type { Random } from '../draw/random.ts';
import {
  circle,
  type Drawing,
  fade,
  filledShape,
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

const hut = (roof: Hex): Drawing => [
  strokedShape('M-40 -60L-48 70M0 -60V76M40 -60L48 70', '#6E5140', 9),
  filledShape(rect(-66, -66, 132, 12), '#9A7350'),
  filledShape(rect(-46, -122, 92, 58), fade(-122, -64, '#E2CFA0', '#A98A62')),
  filledShape(rect(-13, -104, 26, 40), '#5A4238'),
  filledShape('M-70 -114Q-30 -130 0 -212Q30 -130 70 -114Q0 -96 -70 -114Z', roof),
  filledShape('M0 -212Q30 -130 70 -114Q50 -106 22 -104Q20 -150 0 -212Z', darker(roof, 0.25)),
  ...lamp(56, -84, 7),
];

const willow = (random: Random): Drawing => [
  strokedShape('M0 0Q-14 -90 8 -190M-4 -100Q-40 -150 -60 -180M2 -130Q40 -170 60 -190', '#5F4A44', 20),
  placeAt(0, -210, puff(random, 250, 120, '#6fa878')),
  ...Array.from({ length: 13 }, (_, i) => {
    const x = (i - 6) * 19;
    return strokedShape(`M${x} -220Q${x * 1.25} -150 ${x * 1.2} ${-60 - Math.abs(i - 6) * 9}`, '#7fb884', 7);
  }),
];

const lily: Drawing = [
  filledShape(`${circle(0, 0, 34, 11)}M0 0L34 -8V6Z`, '#5fa56a'),
  filledShape('M-4 -4Q-16 -22 -8 -26Q0 -34 8 -26Q16 -22 4 -4Z', '#F7C4D4'),
];

/** Home of the Fenfolk: lanterns over still water. */
export const fenfolk: Home = {
  far: (random) => [
    sky('#234663', '#5b9a98', '#e8ecb0'),
    filledShape(circle(250, 300, 74), '#FFF6D8', 0.85),
    ...land(waves(640, [22, 700, 0], [10, 200, 0]), '#6fa8a0', '#568c8c'),
    ...land(waves(690, [16, 480, 60]), '#4f8c84', '#3d7470'),
    filledShape(rect(0, 718, 1000, 300), fade(718, 1000, '#a9d8c0', '#3f7f88')),
    ...Array.from({ length: 22 }, () => {
      const [x, y] = [random.between(0, 960), random.between(735, 900)];
      return strokedShape(`M${x} ${y}h${random.between(30, 110)}`, '#E9F8DC', 4, 0.5);
    }),
    placeAt(266, 766, hut('#A8794A'), 1.25),
    placeAt(420, 738, hut('#8E6A58'), 0.7),
    placeAt(738, 756, hut('#B0834E'), 1.35),
    placeAt(150, 800, willow(random), 1.3),
    placeAt(880, 792, willow(random), 1.4),
  ],
  near: (random) => {
    const bank = waves(914, [12, 620, 0], [6, 180, 0]);
    return [
      placeAt(210, 890, lily),
      placeAt(330, 872, lily, 0.7),
      placeAt(690, 880, lily, 0.9),
      ...land(bank, '#7fae62', '#274f4c'),
      ...tufts(random, 70, bank, '#447c58', 70),
      ...[
        [246, 0],
        [754, 1],
      ].flatMap(([x, side]) => [
        strokedShape(`M${x} 968V730q${side ? -1 : 1} -26 ${side ? -40 : 40} -26`, '#6E5140', 10),
        ...lamp(x! + (side ? -40 : 40), 742, 17),
        strokedShape(`M${x! + (side ? -40 : 40)} 704v18`, '#6E5140', 5),
      ]),
      ...platform('#cbb98c', '#6f9f6a'),
    ];
  },
};
