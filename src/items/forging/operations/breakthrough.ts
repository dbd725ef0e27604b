import { fullLevelOf, type OwnPiece } from '../../model/piece';
import { type Price, pricesOf } from '../../widgets/prices';
import type { Growing } from '../benches/growth-bench';
import { basics } from '../growths';
import { breakthroughPrice } from '../prices';
import { brokenThrough, MOST_BREAKTHROUGHS } from '../steps';
import { breakthroughTable } from '../tables';

/** The best gear goes beyond its level. */
export const breakthrough = {
  text: 'Breakthrough',
  button: 'button_tupo',
  rule: 'tupo',
  hint: '',
  refusal: 'Select Gear',
  highest: 'Max Lv Reached!',
  notes: ['(Disassembling Gear returns all Breakthrough Stones)'],
  groups: [...basics, 'additional'],
  steps: ({ item }) => [item.leapEquipLv, MOST_BREAKTHROUGHS],
  heads: (piece, next) => ({ name: 'Gear Lv:', now: `${fullLevelOf(piece)}`, next: next && `${fullLevelOf(next)}` }),
  next(piece: OwnPiece): OwnPiece | undefined {
    const { row, item } = piece;
    if (item.leapEquipLv >= MOST_BREAKTHROUGHS) return undefined;
    return { row, item: { ...item, ...brokenThrough(item, fullLevelOf(piece)) } };
  },
  prices: (piece) => pricesOf(breakthroughPrice(piece, breakthroughTable.all())),
} satisfies Growing;

/** The piece after its last breakthrough, and what all that are left cost together. */
export function wholeWay(piece: OwnPiece): { last: OwnPiece; prices: Price[] } {
  const sums = new Map<string, number>();
  let last = piece;
  for (let next = breakthrough.next(last); next; next = breakthrough.next(last)) {
    for (const [id, need] of breakthroughPrice(last, breakthroughTable.all())) sums.set(id, (sums.get(id) ?? 0) + need);
    last = next;
  }
  return { last, prices: pricesOf([...sums]) };
}
