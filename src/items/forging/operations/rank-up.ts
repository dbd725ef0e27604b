/*
 * Describes the rank-up to the growth page. The current rank selects the row of the rank table,
 * from which `next` computes the improved piece, while `prices` reads the same table for the cost.
 */
import { ItemIndex } from '../../../core/constants/codes';
import { pricesOfAmounts } from '../../widgets/prices';
import type { GrowthOperation } from '../benches/growth-bench';
import { basicGroups } from '../growths';
import { rankPrice } from '../prices';
import { changeByRankUp } from '../steps';
import { rankTable } from '../tables';

export const tierName = (count: number): string => `Tier ${count}`;

/** Operation that raises the rank of a piece, and with it the basic attributes. */
export const rankUp: GrowthOperation = {
  text: 'Rank Up',
  button: 'button_upgrade',
  rule: 'shengjie',
  hint: '<outline color=black width=2>Tap <color=#00ff00>[+] </color><color=#ffffff>to choose 1</color><color=#00ff00> AD Gear </color><color=#ffffff>to ascend!</color></outline>',
  choice: { itemIndex: ItemIndex.bodyEquip2, tabIndex: 0 },
  refusal: 'Please select a Gear to upgrade',
  highest: 'Cannot upgrade - already at max tier',
  notes: [
    'At Lv 60, kill monsters for Soul Essence EXP. Full bar grants Soul Essence.',
    '(Disassembling Gear returns all Soul Essence)',
  ],
  groups: basicGroups,
  steps: ({ item, row }) => [item.upgradeJieji, row.maxUpgradeJieji],
  heads: ({ item: { upgradeJieji: now } }, next) => ({
    name: 'Rank Up',
    now: tierName(now),
    next: next && tierName(now + 1),
  }),
  next({ row, item }) {
    // Rank 0 takes the first row, rank 1 the second. At the highest rank, or without a row, there
    // is no next piece.
    const step = item.upgradeJieji < row.maxUpgradeJieji && rankTable.all()[item.upgradeJieji];
    // A copy, so that each preview starts from the real piece and not from an earlier preview.
    return step ? { row, item: { ...item, ...changeByRankUp(item, row, step) } } : undefined;
  },
  prices: (piece) => pricesOfAmounts(rankPrice(piece, rankTable.all())),
};
