import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { things } from '../../ui/rewards/samples';
import { fubenTable } from '../tables';

const places = ['f1001', 'f1002', 'f1003'];

samples.add(DialogName.FubenQingJiaoDlg, () => [
  { fbData: fubenTable.get('f1001'), qingjiaoData: { mapId: 'f1001', isSatisfy: 1, isFree: 0, count: 1 } },
  { fbData: fubenTable.get('f1002'), qingjiaoData: { mapId: 'f1002', isSatisfy: 1, isFree: 1, count: 0 } },
]);
samples.add(DialogName.FubenQingJiaoAllDlg, () => [
  {
    state: 0,
    qinjiaoResult: places.map((mapId) => ({
      mapId,
      resultList: (fubenTable.get(mapId)?.boss ?? []).map((bossId) => ({ bossId, items: things(3) })),
    })),
  },
]);
