import { drawShape } from '../icons/shapes.ts';
import type { Pair, Rig } from '../rig/rig.ts';
import { SHAPES } from './shapes.ts';

/** Size in pixels, like that of the still chests beside it. A great chest is larger by the factor `GREAT_SCALE`. */
const CHEST_SIZE = 62;
const GREAT_SCALE = 1.12;
const sizeOf = (size: number): Pair => [size, size];
const NO_SIZE = sizeOf(0.01);

/** Chest that can be opened: it hops twice, and then stands still. The origin is on the ground. */
export const waitingChest = (isGreat = false): Rig => ({
  parts: {
    glow: SHAPES.glow,
    chest: (g) => {
      const [material, side] = isGreat
        ? (['amethyst', CHEST_SIZE * GREAT_SCALE] as const)
        : (['gold', CHEST_SIZE] as const);
      g.drawImage(drawShape({ shape: 'locked-chest', material }, side * 4), -side / 2, -side, side, side);
    },
    glint: SHAPES.star,
  },
  bones: [
    { name: 'root' },
    { name: 'glow', parent: 'root', y: CHEST_SIZE / 2 },
    { name: 'chest', parent: 'root' },
    { name: 'glint', parent: 'chest', x: 14, y: 42 },
  ],
  slots: [
    { name: 'glow', bone: 'glow', parts: ['glow'], glow: true, tint: '#ffcf6090' },
    { name: 'chest', bone: 'chest', parts: ['chest'] },
    { name: 'glint', bone: 'glint', parts: ['glint'], glow: true },
  ],
  // biome-ignore format: a table, one track to a line or two
  movements: {
    animation: {
      bones: {
        glow: { size: [[0, sizeOf(0.5)], [1, sizeOf(0.64)], [2, sizeOf(0.5)]] },
        chest: {
          move: [[0, [0, 0], 'out'], [0.12, [0, 9], 'in'], [0.24, [0, 0], 'out'], [0.35, [0, 6], 'in'], [0.46, [0, 0]]],
          turn: [[0, 0], [0.12, -7], [0.24, 0], [0.35, 6], [0.46, 0]],
          size: [[0, [1.05, 0.93], 'out'], [0.12, [0.97, 1.04]], [0.24, [1.06, 0.93]], [0.35, [0.98, 1.03]],
            [0.48, [1.05, 0.94]], [0.6, sizeOf(1)], [1.85, sizeOf(1)], [2, [1.05, 0.93]]],
        },
        glint: { size: [[0, NO_SIZE], [0.7, NO_SIZE, 'out'], [0.95, sizeOf(0.5)], [1.3, NO_SIZE]], turn: [[0, 0], [2, 180]] },
      },
    },
  },
  scale: sizeOf(1),
  size: { width: CHEST_SIZE, height: CHEST_SIZE },
});
