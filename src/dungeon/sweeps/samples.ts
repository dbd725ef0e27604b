/*
 * Provides example parameters for both sweep dialogs, built from rows of the dungeon table.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { sampleItems } from '../../ui/rewards/samples';
import { fubenTable } from '../tables';

const dungeonIds = ['f1001', 'f1002', 'f1003'];

/**
 * Gives `undefined` instead of parameters if the table has no row with this id.
 */
const sampleSweep = (mapId: string, isFree: number, count: number) => {
  const fbData = fubenTable.get(mapId);
  return fbData && { fbData, qingjiaoData: { mapId, isSatisfy: 1, isFree, count } };
};

// The first sample takes one broom and the map's price, the second one is free.
samples.add(DialogName.FubenQingJiaoDlg, () => [sampleSweep('f1001', 0, 1), sampleSweep('f1002', 1, 0)]);
samples.add(DialogName.FubenQingJiaoAllDlg, () => [
  {
    state: 0,
    qinjiaoResult: dungeonIds.map((mapId) => ({
      mapId,
      resultList: (fubenTable.get(mapId)?.boss ?? []).map((bossId) => ({ bossId, items: sampleItems(3) })),
    })),
  },
]);
