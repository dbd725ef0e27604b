import type { Hex } from '../draw/colour.ts';
import { type Part, roundedBox } from '../draw/outline.ts';
import type { MonsterRole } from './outlines.ts';

export type Drawing = Part<MonsterRole>;

/** Features by which a great monster differs from others of its kind. */
export interface GreatFeatures {
  coat: readonly [main: Hex, belly: Hex, accent: Hex];
  /** Colour of the light in the monster's eyes. */
  light?: Hex;
  /** Drawing on the head. 0, 0 is between the eyes. */
  hat?: Drawing;
  /** Drawing that replaces the spiral horn. */
  brow?: Drawing;
  /** Drawing on the body of a beast or a brute. */
  chest?: Drawing;
  /** Tail of a beast. */
  tail?: Drawing;
  /** Drawing over a brute's hips, which replaces the rags. */
  skirt?: Drawing;
  /** Drawing on the arm with which a brute strikes. */
  shoulder?: Drawing;
  /** Thing in a brute's hand, which replaces the club. */
  holds?: Drawing;
  /** Drawing on a brute's other arm. */
  shield?: Drawing;
  /** Drawing that replaces a hopper's body, and the plant on it. */
  body?: Drawing;
  /** Size of `body`, if it differs from that of other hoppers. */
  size?: { width: number; height: number };
  /** Drawing that replaces the wings. */
  wings?: Drawing;
  /** Drawings on the rings of a crawler, which take turns. */
  backs?: readonly Drawing[];
}

export const STEEL = '#a9b4c4';
export const IRON = '#4c4658';
export const BRASS = '#e8bc58';

export const shaft = (colour: Hex): Drawing[number] => [
  'form',
  colour,
  roundedBox(-4, -58, 8, 76, 3),
  { edge: 2.4, light: [2, 0] },
];
