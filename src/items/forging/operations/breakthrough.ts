/*
 * Describes breakthroughs to the growth page and adds up what all the remaining ones cost. `next`
 * works out the piece one step further, and `allBreakthroughs` repeats it until no step is left.
 */
import { fullLevelOf, type OwnPiece } from '../../model/piece';
import { type Price, pricesOfAmounts } from '../../widgets/prices';
import type { GrowthOperation } from '../benches/growth-bench';
import { basicGroups } from '../growths';
import { breakthroughPrice } from '../prices';
import { changeByBreakthrough, MAX_BREAKTHROUGHS } from '../steps';
import { breakthroughTable } from '../tables';

/** Operation that raises the best gear beyond its level. */
export const breakthrough = {
  text: 'Breakthrough',
  button: 'button_tupo',
  rule: 'tupo',
  hint: '',
  refusal: 'Select Gear',
  highest: 'Max Lv Reached!',
  notes: ['(Disassembling Gear returns all Breakthrough Stones)'],
  groups: [...basicGroups, 'additional'],
  steps: ({ item }) => [item.leapEquipLv, MAX_BREAKTHROUGHS],
  heads: (piece, next) => ({ name: 'Gear Lv:', now: `${fullLevelOf(piece)}`, next: next && `${fullLevelOf(next)}` }),
  next(piece: OwnPiece): OwnPiece | undefined {
    const { row, item } = piece;
    if (item.leapEquipLv >= MAX_BREAKTHROUGHS) return undefined;
    // Builds a new item, so a preview never changes the piece of the player.
    return { row, item: { ...item, ...changeByBreakthrough(item, fullLevelOf(piece)) } };
  },
  prices: (piece) => pricesOfAmounts(breakthroughPrice(piece, breakthroughTable.all())),
} satisfies GrowthOperation;

/** The piece after all breakthroughs that are left, and their total price. */
export function allBreakthroughs(piece: OwnPiece): { last: OwnPiece; prices: Price[] } {
  const sums = new Map<string, number>();
  let last = piece;
  for (let next = breakthrough.next(last); next; next = breakthrough.next(last)) {
    // The price belongs to the step that starts at `last`, so it is added before moving on. With
    // steps of 400 and 500 money left, the sum for money is 900.
    for (const [id, need] of breakthroughPrice(last, breakthroughTable.all())) sums.set(id, (sums.get(id) ?? 0) + need);
    last = next;
  }
  return { last, prices: pricesOfAmounts([...sums]) };
}
