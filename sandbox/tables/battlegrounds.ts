import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { BattlegroundRow } from '../../src/world/travel/zone-map/map-tables.ts';
import { addGoods } from './items.ts';
import { addRows } from './tables.ts';

/** Where the flags of the strongholds stand on fmxzc1001. */
export const strongholds: BattlegroundRow = {
  id: 'mxzc',
  blueFarmFlag: [48, 12],
  redFarmFlag: [11, 39],
  loggingFlag: [14, 12],
  smithyFlag: [46, 39],
  mineFlag: [30, 18],
};

addRows<BattlegroundRow>(DataFileName.moxiZhanChangInfoData, [strongholds]);

/** What a fighter says with one tap. */
const quickTexts = [
  'To the mine!',
  'To the farm!',
  'I hold the flag. Hold me.',
  'Help at the smithy!',
  'They are coming. All of them.',
  'Healer, please!',
  'Fall back!',
  'Well fought!',
];

addRows(DataFileName.moxiZhanChangConstData, [{ id: 'quickText', value: quickTexts }]);

// biome-ignore format: a table, one row to a line
addGoods([
  ['11001', 2, 'Honor coin', 'honour'],
  ['11004', 2, 'Conquer pt', 'medal0'],
  ['11005', 2, 'BG Honor', 'arena'],
]);
