import { pine } from '../../../src/ui/kit/art/pine.ts';
import {
  type Drawing,
  fade,
  filledShape,
  glow,
  type Home,
  land,
  paving,
  peak,
  placeAt,
  platform,
  rect,
  sky,
  waves,
} from './shapes.ts';

const brazier: Drawing = [
  ...glow(0, -130, 110, '#ffb45a'),
  filledShape('M-16 0L-8 -84H8L16 0Z', '#5b6178'),
  filledShape('M-42 -112H42L24 -78H-24Z', '#767d98'),
  filledShape('M-30 -112Q-40 -160 -6 -196Q-4 -168 12 -176Q40 -150 30 -112Z', fade(-196, -112, '#FFD36A', '#EE6A2E')),
  filledShape('M-14 -112Q-18 -140 2 -158Q20 -136 14 -112Z', '#FFF2B0'),
];

/** Home of the dwarves: a hall in the mountain, with a forge behind its gate. */
export const dwarf: Home = {
  far: () => [
    sky('#5a74b4', '#a9bedf', '#fbe6cf'),
    ...peak(120, 800, 520, 520, '#8fa0c8', '#f5f9ff'),
    ...peak(890, 800, 560, 590, '#8798c2', '#f5f9ff'),
    ...peak(500, 860, 900, 760, '#7483ac', '#eef4ff'),
    ...glow(500, 690, 300, '#ffb45a'),
    filledShape('M330 880V640Q330 470 500 440Q670 470 670 640V880Z', '#56608a'),
    filledShape('M352 880V648Q352 500 500 470Q648 500 648 648V880Z', fade(470, 880, '#FFE7A4', '#F09A4A', '#B9502E')),
    ...[372, 448, 552, 628].map((x) =>
      filledShape(rect(x - 13, 480 + Math.abs(x - 500) * 0.5, 26, 400), fade(480, 880, '#8f9ac0', '#4d567c')),
    ),
    filledShape('M310 646H690L676 676H324Z', '#8F9AC0'),
    filledShape('M500 500l40 42l-40 42l-40 -42Z', '#FFE7A4'),
    ...[250, 312, 700, 762].map((x) => placeAt(x, 872, pine, 1.1)),
    ...land(waves(860, [12, 500, 0]), '#c4cde4', '#8d9bc0'),
  ],
  near: () => [
    ...land(waves(912, [5, 700, 0]), '#b4bed8', '#4d567c'),
    ...paving(914, '#6d7699', 12),
    placeAt(238, 968, brazier),
    placeAt(762, 968, brazier),
    ...platform('#dfe3ee', '#C99A4A'),
  ],
};
