import { levelOf, scoreOf } from '../../../../src/items/model/piece.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { rewardOf } from '../../combat/rules.ts';
import { type Item, pieceOf } from '../../items/goods.ts';

const { RARE, EPIC, LEGEND } = GearQuality;

/** So many monsters of its level one fells until such a piece turns up. Nothing else is traded. */
const MONSTERS: Readonly<Record<number, number>> = { [RARE]: 60, [EPIC]: 250, [LEGEND]: 1000 };
/** What is found has mostly so much of the score in its row, and what differs from that counts twice. */
const USUAL = 1.12;
const WEIGHT = 2;
const LEAST = 0.7;
const MOST = 1.5;

export const isTraded = (item: Item): boolean => {
  const row = pieceOf(item)?.row;
  return !!row && row.quality in MONSTERS;
};

/** What a piece is worth, in gold. */
export function worthOf(item: Item): number {
  const piece = pieceOf(item)!;
  const { quality, zhanli } = piece.row;
  const lv = levelOf(piece);
  const score = (scoreOf(piece) + Math.max(0, ...item.forgeScore)) / zhanli;
  const merit = Math.min(MOST, Math.max(LEAST, 1 + WEIGHT * (score - USUAL)));
  return Math.round(MONSTERS[quality]! * rewardOf(lv, 1, lv).gold * merit);
}
