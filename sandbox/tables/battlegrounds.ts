import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { BattlegroundRow } from '../../src/world/travel/zone-map/map-tables.ts';
import type { Landmark } from '../art/maps/valley/layout.ts';
import { addGoods } from './items.ts';
import { addRows } from './tables.ts';

/** Where the flags of the strongholds stand in the valley, and what strengthens whoever finds it: as far from both camps. */
export const strongholds: BattlegroundRow = {
  id: 'mxzc',
  blueFarmFlag: [48, 12],
  redFarmFlag: [12, 38],
  loggingFlag: [14, 12],
  smithyFlag: [46, 38],
  mineFlag: [30, 25],
  rageBuff: [30, 8],
  healBuff: [30, 34],
  speedBuff: [30, 43],
};

/** Where both sides come from. */
export const camps = { red: { x: 7, y: 25 }, blue: { x: 53, y: 25 } } as const;

const { blueFarmFlag, redFarmFlag, loggingFlag, smithyFlag, mineFlag, ...buffs } = strongholds;
const flags = {
  blueFarm: blueFarmFlag,
  redFarm: redFarmFlag,
  logging: loggingFlag,
  smithy: smithyFlag,
  mine: mineFlag,
};

/** What can be seen of the valley from far away. */
export const landmarks: readonly Landmark[] = [
  ...Object.entries(flags).map(([group, [x, y]]) => ({ group: group as keyof typeof flags, x, y })),
  ...[buffs.rageBuff, buffs.healBuff, buffs.speedBuff].map(([x, y]) => ({ group: 'clearing' as const, x, y })),
  { group: 'redCamp', ...camps.red },
  { group: 'blueCamp', ...camps.blue },
];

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
  ['11005', 2, 'BG Honor', 'arena'],
]);
