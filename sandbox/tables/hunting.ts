import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { SpotRow } from '../../src/world/travel/zone-map/map-tables.ts';
import { addRows } from './tables.ts';

const spot = (monsterID: string, zuobiao: SpotRow['zuobiao'], isHard = 0, isSHard = 0): SpotRow => ({
  id: `${zuobiao[0]}_${monsterID}`,
  zuobiao,
  monsterID,
  isHard,
  isSHard,
});

/** Where it is worth staying to hunt. The map shows them. */
addRows<SpotRow>(DataFileName.TuiJianGuaJiData, [
  spot('M100002', ['m1001', '11', '27'], 1),
  spot('M100003', ['m1001', '37', '7']),
  spot('M100004', ['m1002', '12', '14'], 1),
  spot('M100005', ['m1002', '15', '21']),
  spot('M100008', ['m1003', '41', '8']),
  spot('M100009', ['m1003', '18', '28'], 0, 1),
]);
