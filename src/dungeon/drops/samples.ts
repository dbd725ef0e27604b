import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { fubenBossTable } from '../tables';

const sampleOf = (bossId: string, index: number) => {
  const row = fubenBossTable.get(bossId);
  return row && { ...row, index };
};

samples.add(DialogName.FubenDropsDlg, () => [sampleOf('B200103', 1), sampleOf('20006', 0)]);
