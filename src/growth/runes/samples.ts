import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { runeTable } from './rune-table';
import { keepRunes, vocationOf } from './runes';

/** As if the player's best rune had been raised so far. */
const raised = (lv: number, jie: number) => () => {
  const row = runeTable.all().findLast(({ id }) => vocationOf(id) === GlobalData.playerData.vocation);
  if (row) keepRunes({ skillId: `${row.skill}`, list: [{ id: row.id, status: 1, qiYong: 1, lv, jie }] });
  return row ? [row.id] : [];
};

samples.add(DialogName.FuwenItemInfoDlg, raised(14, 1));
samples.add(DialogName.FuwenItemUpDlg, raised(20, 1));
samples.add(DialogName.FuWenChooseSureDlg, () => [GlobalData.playerData.vocation]);
