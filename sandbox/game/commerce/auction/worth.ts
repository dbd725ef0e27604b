import { levelOf, scoreOf } from '../../../../src/items/model/piece.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { killRewardOf } from '../../combat/rules.ts';
import { type Item, pieceOf } from '../../items/item.ts';

const { RARE, EPIC, LEGEND } = GearQuality;

/**
 * Number of monsters that a player kills until a piece of gear drops, by the gear's quality. Other qualities aren't
 * traded.
 */
const MONSTERS_PER_PIECE: Readonly<Record<number, number>> = { [RARE]: 60, [EPIC]: 250, [LEGEND]: 1000 };
/**
 * Usual score of a piece that was found, as a share of the score in the piece's table row. A higher or lower score
 * counts twice.
 */
const USUAL_SCORE = 1.12;
const SCORE_WEIGHT = 2;
const MIN_SCORE_FACTOR = 0.7;
const MAX_SCORE_FACTOR = 1.5;

export const isTraded = (item: Item): boolean => {
  const row = pieceOf(item)?.row;
  return !!row && row.quality in MONSTERS_PER_PIECE;
};

/** Value of a piece in gold. */
export function worthOf(item: Item): number {
  const piece = pieceOf(item)!;
  const { quality, zhanli } = piece.row;
  const lv = levelOf(piece);
  const score = (scoreOf(piece) + Math.max(0, ...item.forgeScore)) / zhanli;
  const merit = Math.min(MAX_SCORE_FACTOR, Math.max(MIN_SCORE_FACTOR, 1 + SCORE_WEIGHT * (score - USUAL_SCORE)));
  return Math.round(MONSTERS_PER_PIECE[quality]! * killRewardOf(lv, 1, lv).gold * merit);
}
