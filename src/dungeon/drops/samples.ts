import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { fubenBossTable } from '../tables';

samples.add(DialogName.FubenDropsDlg, () => [
  { ...fubenBossTable.get('B200103'), index: 1 },
  { ...fubenBossTable.get('20006'), index: 0 },
]);
