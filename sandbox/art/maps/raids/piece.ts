import type { Hex } from '../../draw/colour.ts';
import { oval, type Part } from '../../draw/outline.ts';
import type { SceneryRole } from '../outlines.ts';

export type Drawing = Part<SceneryRole>;

/** Piece of furniture, and the room that it takes up. */
export interface Piece {
  drawing: Drawing;
  /** Scale of the drawing on the map. */
  size: number;
  /** Width of the drawing, its height above the foot, and its depth below the foot. */
  box: readonly [width: number, above: number, below: number];
  /** Half the width, half the height, and the offset of the shadow. */
  shadow?: readonly [number, number, number, number];
  /** The piece lies on the ground, and characters walk over it. */
  isFlat?: true;
}

export const glow = (colour: Hex, x: number, y: number, radius: number): Drawing => [
  ['fill', `${colour}@0.14`, oval(x, y, radius)],
  ['fill', `${colour}@0.2`, oval(x, y, radius * 0.66)],
];

type Spot = readonly [x: number, y?: number, turn?: number];

/** Repeats a drawing at several points. */
export const repeatAt = (spots: readonly Spot[], draw: (x: number, y: number, turn: number) => Drawing): Drawing =>
  spots.flatMap(([x, y = 0, turn = 0]) => draw(x, y, turn));

/** Shade on the side of a thing that no light reaches. The thing's shape must clip it. */
export const shaded = (x: number): Drawing => [['fill', 'ink@0.2', `M${x} -300H400V60H${x}Z`]];

export const star = (x: number, y: number, size: number, flatness = 1): string => {
  const slim = size * 0.24;
  const up = size * flatness;
  const low = slim * flatness;
  return `M${x} ${y - up}L${x + slim} ${y - low}L${x + size} ${y}L${x + slim} ${y + low}L${x} ${y + up}L${x - slim} ${y + low}L${x - size} ${y}L${x - slim} ${y - low}Z`;
};
