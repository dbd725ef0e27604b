import { WORN_SET } from '../model/containers';
import { piecesOf } from '../model/holdings';
import { levelOf } from '../model/piece';

/** What is told of a whole set: how high its gear is on average, and how many of five stars that makes. */
export function figuresOf(set: number): { level: number; stars: number } {
  const pieces = piecesOf(set).flatMap((piece) => piece ?? []);
  const sum = (read: (piece: (typeof pieces)[number]) => number) => pieces.reduce((all, one) => all + read(one), 0);
  return {
    level: Math.round(sum(levelOf) / WORN_SET),
    stars: Math.round(sum(({ row }) => row.quality) / WORN_SET),
  };
}
