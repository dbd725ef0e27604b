import type { Hex } from '../../draw/colour.ts';
import { oval, type Part } from '../../draw/outline.ts';
import type { SceneryRole } from '../outlines.ts';

export type Drawing = Part<SceneryRole>;

/** Something that a place is furnished with, and how much room it takes. */
export interface Piece {
  drawing: Drawing;
  /** How much larger it stands on the map than drawn. */
  size: number;
  /** The drawing's width, its height above the foot, and what reaches below. */
  box: readonly [width: number, above: number, below: number];
  /** Half width, half height and shift of its shadow. */
  shadow?: readonly [number, number, number, number];
  /** It lies on the ground, and everybody walks over it. */
  isFlat?: true;
}

export const glow = (colour: Hex, x: number, y: number, radius: number): Drawing => [
  ['fill', `${colour}@0.14`, oval(x, y, radius)],
  ['fill', `${colour}@0.2`, oval(x, y, radius * 0.66)],
];

type Spot = readonly [x: number, y?: number, turn?: number];

/** The same drawing at several places. */
export const each = (spots: readonly Spot[], draw: (x: number, y: number, turn: number) => Drawing): Drawing =>
  spots.flatMap(([x, y = 0, turn = 0]) => draw(x, y, turn));

/** The side that no light reaches, cut to the shape that it lies on. */
export const shaded = (x: number): Drawing => [['fill', 'ink@0.2', `M${x} -300H400V60H${x}Z`]];

export const star = (x: number, y: number, size: number, flatness = 1): string => {
  const slim = size * 0.24;
  const up = size * flatness;
  const low = slim * flatness;
  return `M${x} ${y - up}L${x + slim} ${y - low}L${x + size} ${y}L${x + slim} ${y + low}L${x} ${y + up}L${x - slim} ${y + low}L${x - size} ${y}L${x - slim} ${y - low}Z`;
};
