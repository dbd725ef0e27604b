/*
 * Registers example data for two skill dialogs, taken from the tables and the current character.
 */
import { GlobalData } from '../../core/record/global-data';
import { getSkillOrdersByVocation } from '../../core/tables/queries/character';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import type { SkillOrderRow } from '../skills/skill-order-table';

samples.add(DialogName.SkillOrderTalentDlg, () => {
  const rows = getSkillOrdersByVocation<SkillOrderRow>();
  return rows.map((orderData) => {
    // Position among rows of the same typeValue, not in the whole table: types 1, 1, 2 give 0, 1,
    // 0.
    const idx = rows.filter(({ typeValue }) => typeValue === orderData.typeValue).indexOf(orderData);
    return { orderData, idx };
  });
});
samples.add(DialogName.NewSkillDlg, () => {
  // Integer keys come in ascending order, so the slices take the highest ids, not the latest
  // learned.
  const learned = Object.keys(GlobalData.playerData.skillInfo).map(Number);
  return [learned.slice(-1), learned.slice(-3)];
});
