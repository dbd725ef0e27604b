import { WORN_SET } from './containers';
import { getItemZhanLi, piecesOf } from './holdings';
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

/** The scores of all that lies in it. */
export function worthOf(set: number): number {
  let sum = 0;
  for (let place = 0; place < WORN_SET; place++) sum += getItemZhanLi(place, set);
  return sum;
}
