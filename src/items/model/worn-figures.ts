import { powerOf } from './beside-worn';
import { piecesOf } from './holdings';
import type { Piece } from './piece';
import { gearLevelOf, WORN_SET } from './wearing';

/** What is told of a whole set: how high its gear is on average, and how many of five stars that makes. */
export function figuresOfPieces(worn: readonly (Piece | undefined)[]): { level: number; stars: number } {
  const qualities = worn.reduce((sum, piece) => sum + (piece?.row.quality ?? 0), 0);
  return { level: gearLevelOf(worn), stars: Math.round(qualities / WORN_SET) };
}

/** Of the player's own. */
export const figuresOf = (set: number): { level: number; stars: number } => figuresOfPieces(piecesOf(set));

/** The scores of all that lies in it. */
export const worthOf = (set: number): number => powerOf(...piecesOf(set).flatMap((piece) => piece ?? []));
