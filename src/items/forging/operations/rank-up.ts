import { ItemIndex } from '../../../core/constants/codes';
import { pricesOf } from '../../widgets/prices';
import type { Growing } from '../benches/growth-bench';
import { basics } from '../growths';
import { rankPrice } from '../prices';
import { rankedUp } from '../steps';
import { rankTable } from '../tables';

export const tier = (count: number): string => `Tier ${count}`;

/** The rank of a piece raises what it is made for. */
export const rankUp: Growing = {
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
  groups: basics,
  steps: ({ item, row }) => [item.upgradeJieji, row.maxUpgradeJieji],
  heads: ({ item: { upgradeJieji: now } }, next) => ({ name: 'Rank Up', now: tier(now), next: next && tier(now + 1) }),
  next({ row, item }) {
    const step = item.upgradeJieji < row.maxUpgradeJieji && rankTable.all()[item.upgradeJieji];
    return step ? { row, item: { ...item, ...rankedUp(item, row, step) } } : undefined;
  },
  prices: (piece) => pricesOf(rankPrice(piece, rankTable.all())),
};
