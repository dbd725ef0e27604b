import { fubenBossTable } from '../../../dungeon/tables';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';

samples.add(DialogName.TeamFubenBossShowDlg, () => ['B410102', 'B440201'].map((id) => fubenBossTable.get(id)));
