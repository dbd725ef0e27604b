/*
 * Gives the heritage page its texts, its button and the kind of gear to choose from; it is plain
 * data without logic.
 */
import { ItemIndex } from '../../../core/constants/codes';
import type { ForgeOperation } from '../benches/bench';

export const heritage = {
  text: 'Heritage',
  button: 'btnExtend',
  rule: 'jicheng',
  hint: '<outline color=black width=2>Tap <color=#00ff00>[+] </color><color=#ffffff>to choose 1 </color><color=#00ff00>DG Gear </color><color=#ffffff>to heritage!</color></outline>',
  choice: { itemIndex: ItemIndex.bodyEquip1 },
} satisfies ForgeOperation;
