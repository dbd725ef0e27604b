import { darker, type Hex, lighter } from '../draw/colour.ts';
import {
  circle,
  type Drawing,
  fade,
  filledShape,
  type Home,
  lamp,
  land,
  paving,
  placeAt,
  platform,
  puff,
  rect,
  sky,
  waves,
} from './shapes.ts';

const cog = (r: number, teeth: number): string => {
  const points = Array.from({ length: teeth * 4 }, (_, i) => {
    const angle = (i / (teeth * 4)) * Math.PI * 2;
    const reach = i % 4 < 2 ? r : r * 0.8;
    return `${(Math.cos(angle) * reach).toFixed(1)} ${(Math.sin(angle) * reach).toFixed(1)}`;
  });
  return `M${points.join('L')}Z`;
};

export const wheel = (r: number, teeth: number, colour: Hex): Drawing => [
  placeAt(4, 6, [filledShape(cog(r, teeth), darker(colour, 0.5))]),
  filledShape(cog(r, teeth), colour),
  filledShape(circle(0, 0, r * 0.56), darker(colour, 0.3)),
  filledShape(circle(-2, -3, r * 0.5), lighter(colour, 0.2)),
  filledShape(circle(0, 0, r * 0.16), darker(colour, 0.55)),
];

const mill = (colour: Hex, turn: number): Drawing => [
  filledShape('M-44 0L-28 -190H28L44 0Z', fade(-190, 0, lighter(colour, 0.3), colour)),
  filledShape('M8 -190H28L44 0H16Z', darker(colour, 0.25)),
  filledShape('M-38 -186Q0 -262 38 -186Z', '#4F9C96'),
  filledShape(rect(-10, -40, 20, 40), '#5A3D3A'),
  ...lamp(0, -116, 8),
  ...[0, 1, 2, 3].map((i) => {
    const angle = turn + (i * Math.PI) / 2;
    const [x, y] = [Math.cos(angle), Math.sin(angle)];
    const point = (along: number, aside: number) => `${x * along - y * aside} ${-200 + y * along + x * aside}`;
    return filledShape(`M${point(10, 0)}L${point(130, 0)}L${point(130, 30)}L${point(24, 26)}Z`, '#FFF1D2');
  }),
  filledShape(circle(0, -200, 10), '#C98A3C'),
];

/** Home of the tinkers: mills, chimneys and cogwheels. */
export const tinker: Home = {
  far: (random) => [
    sky('#3f8fa0', '#9fd2c4', '#ffe3b8'),
    placeAt(220, 200, puff(random, 240, 90, '#eefaf4')),
    placeAt(790, 300, puff(random, 220, 80, '#eefaf4')),
    ...land(waves(650, [40, 640, 0], [16, 230, 0]), '#a4ccb8', '#7fae9c'),
    placeAt(300, 690, mill('#D8A878', 0.4), 1.2),
    placeAt(742, 700, mill('#C9936C', 1.1), 1.4),
    ...land(waves(725, [26, 760, 300], [10, 260, 0]), '#c8ad72', '#9a7e58'),
    ...[
      [392, 760, 1],
      [566, 750, 1.2],
      [650, 776, 0.9],
    ].flatMap(([x, y, scale]) => [
      placeAt(x! + 26 * scale!, y! - 170 * scale!, puff(random, 90, 60, '#fff6e6'), scale),
      placeAt(
        x!,
        y!,
        [
          filledShape(rect(16, -140, 20, 80), '#8A5B48'),
          filledShape(rect(-44, -70, 88, 76), fade(-70, 6, '#F6DDB4', '#C79A72')),
          filledShape('M-54 -66Q0 -134 54 -66Z', '#C9774A'),
          filledShape('M14 -92Q40 -84 54 -66H20Z', '#9C5638'),
          filledShape(circle(0, -36, 13), '#FFE2A0'),
        ],
        scale,
      ),
    ]),
    ...land(waves(825, [16, 560, 100]), '#b09a64', '#7d6a4c'),
  ],
  near: () => [
    ...land(waves(905, [8, 800, 0]), '#c9a878', '#5d4436'),
    ...paving(906, '#6f4d38', 8),
    placeAt(226, 900, wheel(86, 10, '#d29a54')),
    placeAt(300, 956, wheel(44, 8, '#8fa6a8')),
    placeAt(778, 892, wheel(96, 11, '#c88a4c')),
    placeAt(700, 958, wheel(40, 8, '#8fa6a8')),
    ...platform('#efd9ae', '#b9743a'),
  ],
};
