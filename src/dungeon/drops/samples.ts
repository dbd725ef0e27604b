/*
 * Supplies two samples of the drops dialog, one for each meaning of its second tab.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { fubenBossTable } from '../tables';

/**
 * Sets `index` by hand instead of deriving it from `firstDrops` as `dropsOf` does. An unknown id
 * gives undefined.
 */
const sampleDrops = (bossId: string, index: number) => {
  const row = fubenBossTable.get(bossId);
  return row && { ...row, index };
};

samples.add(DialogName.FubenDropsDlg, () => [sampleDrops('B200103', 1), sampleDrops('20006', 0)]);
