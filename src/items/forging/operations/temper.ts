/*
 * Describes tempering for a bench that works with any `GrowthOperation`. The piece's `refineJieji`
 * counts the levels it has and the row's `maxRefineJieji` is the limit. `next` uses that count to
 * pick a step from the temper table and builds a copy of the piece one level higher, while `heads`
 * shows the level before and after.
 */
import { ItemIndex } from '../../../core/constants/codes';
import { pricesOfAmounts } from '../../widgets/prices';
import type { GrowthOperation } from '../benches/growth-bench';
import { temperPrice } from '../prices';
import { canReforge } from '../rules';
import { changeByTempering } from '../steps';
import { temperStoneTable, temperTable } from '../tables';

export const temperLevelText = (count: number): string => `Lv ${count}`;

/** Operation that raises the additional attributes of a piece, which were rolled at random. */
export const temper: GrowthOperation = {
  text: 'Temper',
  button: 'button_refine',
  rule: 'cuilian',
  hint: '<outline color=black width=2>Tap <color=#00ff00>[+] </color><color=#ffffff>to choose 1 </color><color=#00ff00>AD Gear </color><color=#ffffff>to temper!</color></outline>',
  choice: { itemIndex: ItemIndex.bodyEquip2, tabIndex: 1 },
  refusal: 'Please select Gear to refine',
  highest: 'Cannot refine - already at max Lv',
  notes: [
    'Disenchanting Epic-quality adventure Gear (Gear Lv 60+) yields various Refinement Stones',
    '(Disenchanting refunds all Refinement Stones)',
  ],
  warning: (piece) => (canReforge(piece) ? "Reforge first: tempered Gear can't be reforged" : undefined),
  groups: ['additional'],
  steps: ({ item, row }) => [item.refineJieji, row.maxRefineJieji],
  heads: ({ item: { refineJieji: now } }, next) => ({
    name: 'Temper',
    now: temperLevelText(now),
    next: next && temperLevelText(now + 1),
  }),
  next({ row, item }) {
    // The count of levels doubles as the index of the next step: a piece at level 0 reads entry 0.
    // At the maximum the comparison is false and the table isn't read, and an index past the end
    // gives `undefined`. Either way there is no next piece.
    const step = item.refineJieji < row.maxRefineJieji && temperTable.all()[item.refineJieji];
    return step ? { row, item: { ...item, ...changeByTempering(item, step) } } : undefined;
  },
  prices: (piece) => pricesOfAmounts(temperPrice(piece, temperTable.all(), temperStoneTable.all())),
};
