import { WORN_SET } from '../model/containers';
import { piecesOf } from '../model/holdings';
import { levelOf, scoreOf } from '../model/piece';

/** What is told of a whole set: how high its gear is on average, how good, and how many of five stars that makes. */
export function figuresOf(set: number): { level: number; score: number; stars: number } {
  const pieces = piecesOf(set).flatMap((piece) => piece ?? []);
  const sum = (read: (piece: (typeof pieces)[number]) => number) => pieces.reduce((all, one) => all + read(one), 0);
  return {
    level: Math.round(sum(levelOf) / WORN_SET),
    score: sum(scoreOf),
    stars: Math.round(sum(({ row }) => row.quality) / WORN_SET),
  };
}
