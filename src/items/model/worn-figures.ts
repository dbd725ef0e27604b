import { WORN_SET } from './containers';
import { piecesOf } from './holdings';
import { levelOf, type Piece } from './piece';

/** What is told of a whole set: how high its gear is on average, and how many of five stars that makes. */
export function figuresOfPieces(worn: readonly (Piece | undefined)[]): { level: number; stars: number } {
  const pieces = worn.flatMap((piece) => piece ?? []);
  const sum = (read: (piece: Piece) => number) => pieces.reduce((all, one) => all + read(one), 0);
  return {
    level: Math.round(sum(levelOf) / WORN_SET),
    stars: Math.round(sum(({ row }) => row.quality) / WORN_SET),
  };
}

/** Of the player's own. */
export const figuresOf = (set: number): { level: number; stars: number } => figuresOfPieces(piecesOf(set));
