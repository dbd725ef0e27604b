import { gearPowerOf } from './compare-with-worn';
import { piecesOf } from './owned-items';
import type { Piece } from './piece';
import { averageGearLevel, WORN_SLOT_COUNT } from './wearing';

/** Average level of the gear in a set, and its quality in stars (0 to 5). */
export function gearRatingOf(worn: readonly (Piece | undefined)[]): { level: number; stars: number } {
  const qualities = worn.reduce((sum, piece) => sum + (piece?.row.quality ?? 0), 0);
  return { level: averageGearLevel(worn), stars: Math.round(qualities / WORN_SLOT_COUNT) };
}

/** Average level and stars of one of the player's own sets. */
export const ownGearRating = (set: number): { level: number; stars: number } => gearRatingOf(piecesOf(set));

/** Total score of the gear in one of the player's sets. */
export const ownSetPower = (set: number): number => gearPowerOf(...piecesOf(set).flatMap((piece) => piece ?? []));
