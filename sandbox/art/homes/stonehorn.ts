import { darker, type Hex, lighter } from '../draw/colour.ts';
import {
  circle,
  type Drawing,
  fade,
  filledShape,
  type Home,
  land,
  peak,
  placeAt,
  platform,
  puff,
  sky,
  strokedShape,
  tufts,
  waves,
} from './shapes.ts';

const mesa = (width: number, height: number, colour: Hex): Drawing => [
  filledShape(
    `M${-width / 2 - 50} 0L${-width / 2} ${-height}H${width / 2}L${width / 2 + 50} 0Z`,
    fade(-height, 0, lighter(colour, 0.15), colour),
  ),
  filledShape(`M${width * 0.18} ${-height}H${width / 2}L${width / 2 + 50} 0H${width * 0.3}Z`, darker(colour, 0.2)),
  ...[0.3, 0.55].map((part) =>
    strokedShape(
      `M${-width / 2 - part * 40} ${-height * (1 - part)}H${width / 2 + part * 40}`,
      darker(colour, 0.3),
      7,
      0.5,
    ),
  ),
];

const horns: Drawing = [
  strokedShape('M-96 0Q-130 -190 -20 -280', '#8A6A50', 46),
  strokedShape('M96 0Q130 -190 20 -280', '#8A6A50', 46),
  strokedShape('M-96 0Q-130 -190 -20 -280', '#FFF0D0', 34),
  strokedShape('M96 0Q130 -190 20 -280', '#F0D8B0', 34),
  ...[0, 1, 2].map((i) =>
    strokedShape(`M${-128 + i * 6} ${-50 - i * 62}h36M${92 - i * 6} ${-50 - i * 62}h36`, '#C7743E', 9),
  ),
];

const drum: Drawing = [
  filledShape('M-44 -70L-36 0Q0 14 36 0L44 -70Z', '#B5533A'),
  strokedShape('M-40 -66L-18 4L0 -62L18 4L40 -66', '#FFE2A8', 5),
  filledShape(circle(0, -70, 45, 13), '#FFF2D4'),
  strokedShape(circle(0, -70, 45, 13), '#7D4A34', 5),
];

/** Home of the Stonehorns: red rock and ancient arches. */
export const stonehorn: Home = {
  far: (random) => [
    sky('#3c8cb8', '#a6d4cf', '#ffe6b0'),
    placeAt(720, 180, puff(random, 260, 80, '#fff8ec')),
    placeAt(230, 780, mesa(300, 360, '#d98a5a')),
    placeAt(800, 780, mesa(260, 440, '#cf7c52')),
    placeAt(520, 790, mesa(190, 220, '#e09a66')),
    ...land(waves(745, [24, 760, 0], [8, 250, 0]), '#eab676', '#d08f5a'),
    placeAt(300, 800, horns, 0.6),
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
        strokedShape(`M${(i * 190) % 900} ${1010 + i * 24}q60 -14 130 0`, '#c98850', 5, 0.7),
      ),
      ...tufts(random, 22, sand, '#a88a4c', 34),
      placeAt(236, 976, drum, 1.1),
      placeAt(300, 990, drum, 0.75),
      placeAt(764, 976, drum, 1.15),
      ...platform('#f6dfb4', '#c7743e'),
    ];
  },
};
