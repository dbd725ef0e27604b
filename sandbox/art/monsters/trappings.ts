import type { Hex } from '../draw/colour.ts';
import { box, type Part } from '../draw/outline.ts';
import type { MonsterRole } from './outlines.ts';

export type Drawing = Part<MonsterRole>;

/** By what a great monster is told from its kin. */
export interface Renown {
  coat: readonly [main: Hex, belly: Hex, accent: Hex];
  /** The light in its eyes. */
  light?: Hex;
  /** On its head; 0, 0 is between its eyes. */
  hat?: Drawing;
  /** In the place of the spiral horn. */
  brow?: Drawing;
  /** On the body of a beast or a brute. */
  chest?: Drawing;
  /** A beast's own. */
  tail?: Drawing;
  /** Over a brute's hips, in place of the rags. */
  skirt?: Drawing;
  /** On the arm with which a brute strikes. */
  shoulder?: Drawing;
  /** In the hand of a brute, in place of the club. */
  holds?: Drawing;
  /** On a brute's other arm. */
  shield?: Drawing;
  /** In the place of a hopper's body, and of what grows on it. */
  body?: Drawing;
  /** How much room that body takes, when it's another than theirs. */
  size?: { width: number; height: number };
  /** In the place of its wings. */
  wings?: Drawing;
  /** On the rings of a crawler, by turns. */
  backs?: readonly Drawing[];
}

export const STEEL = '#a9b4c4';
export const IRON = '#4c4658';
export const BRASS = '#e8bc58';

export const shaft = (colour: Hex): Drawing[number] => [
  'form',
  colour,
  box(-4, -58, 8, 76, 3),
  { edge: 2.4, light: [2, 0] },
];
