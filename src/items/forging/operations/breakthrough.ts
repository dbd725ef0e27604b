import { COST_MONEY_TYPE } from '../../../core/constants/codes';
import { fullLevelOf } from '../../model/piece';
import { priceOf } from '../../widgets/prices';
import type { Growing } from '../benches/growth-bench';
import { basics } from '../growths';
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
  prices({ item }) {
    const { money = 0, item: [id = '', need] = [] } = breakthroughTable.all()[item.leapEquipLv] ?? {};
    return [priceOf(id, Number(need)), priceOf(COST_MONEY_TYPE.MONEY_B, money)];
  },
};
