import { fullLevelOf } from '../../model/piece';
import { pricesOf } from '../../widgets/prices';
import type { Growing } from '../benches/growth-bench';
import { basics } from '../growths';
import { breakthroughPrice } from '../prices';
import { brokenThrough, MOST_BREAKTHROUGHS } from '../steps';
import { breakthroughTable } from '../tables';

/** The best gear goes beyond its level. */
export const breakthrough: Growing = {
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
  next(piece) {
    const { row, item } = piece;
    if (item.leapEquipLv >= MOST_BREAKTHROUGHS) return undefined;
    return { row, item: { ...item, ...brokenThrough(item, fullLevelOf(piece)) } };
  },
  prices: (piece) => pricesOf(breakthroughPrice(piece, breakthroughTable.all())),
};
