import type { MaterialName } from '../../../src/ui/kit/theme.ts';
import type { Hex } from '../draw/colour.ts';
import { drawShape } from '../icons/shapes.ts';
import type { Keys, Pair, Rig } from '../rig/rig.ts';
import { SHAPES } from './shapes.ts';

/** Who waits in the three raids, and what rings for the raid event. */
const raids: readonly (readonly [shape: string, material: MaterialName, light: Hex])[] = [
  ['dragon-head', 'ember', '#ff7a3ca0'],
  ['hydra', 'leaf', '#7ddc5ca0'],
  ['golem-head', 'sapphire', '#5cb8ffa0'],
  ['ringing-bell', 'gold', '#ffd35ca0'],
];

const SIDE = 48;
const ROUND = 2.4;

const same = (size: number): Pair => [size, size];
const breath = (small: number, large: number): Keys<Pair> => [
  [0, same(small)],
  [ROUND / 2, same(large)],
  [ROUND, same(small)],
];

/** What stands on the button of the raids, by their number from 1 on. Its feet are in its middle. */
export function raidSign(number: number): Rig {
  const [shape, material, light] = raids[number - 1] ?? raids[0]!;
  const bones = ['glow', 'sign', 'glint'];
  return {
    parts: {
      glow: SHAPES.glow,
      sign: (g) => g.drawImage(drawShape({ shape, material }, SIDE * 4), -SIDE / 2, -SIDE / 2, SIDE, SIDE),
      glint: SHAPES.star,
    },
    bones: [{ name: 'root' }, ...bones.map((name) => ({ name, parent: 'root' }))],
    slots: [
      { name: 'glow', bone: 'glow', parts: ['glow'], glow: true, tint: light },
      { name: 'sign', bone: 'sign', parts: ['sign'] },
      { name: 'glint', bone: 'glint', parts: ['glint'], glow: true },
    ],
    movements: {
      animation: {
        bones: {
          glow: { size: breath(0.42, 0.56) },
          sign: {
            size: breath(0.96, 1.06),
            turn: [
              [0, -4],
              [ROUND / 2, 4],
              [ROUND, -4],
            ],
          },
          glint: {
            move: [[0, [12, 14]]],
            size: [
              [0, same(0.01)],
              [1.5, same(0.01), 'out'],
              [1.75, same(0.45)],
              [2.1, same(0.01)],
            ],
          },
        },
      },
    },
    scale: [1, 1],
    size: { width: SIDE, height: SIDE },
  };
}
