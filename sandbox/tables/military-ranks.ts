import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { type MilitaryRankRow, NO_RANK } from '../../src/pvp/battlefront/tables.ts';
import { goods } from './items.ts';
import { addRows } from './tables.ts';

/**
 * Military ranks from the highest down: name in the Accord, name among the Clans, and the part of all fighters up to
 * which the rank goes.
 */
// biome-ignore format: a table, one row to a line
const ranks = [
  ['High Marshal', 'Great Horn', 0],
  ['Marshal', 'Storm Horn', 0.01],
  ['Lord Warden', 'War Drum', 0.02],
  ['Warden', 'Chief', 0.04],
  ['Banneret', 'Spear Chief', 0.07],
  ['Knight', 'Pack Leader', 0.11],
  ['Captain', 'Far Rider', 0.16],
  ['Lieutenant', 'Rider', 0.22],
  ['Ensign', 'Tracker', 0.3],
  ['Sergeant', 'Axe', 0.4],
  ['Corporal', 'Spear', 0.52],
  ['Lancer', 'Runner', 0.66],
  ['Sentry', 'Scout', 0.82],
  ['Recruit', 'Cub', 1],
] as const;

const LOWEST = ranks.length;
const idOf = (order: number): string => `junxian_${order}`;

/** Returns the id of a fighter's rank. `part`: his position as a part of all fighters; 0 only for the first one. */
export const rankFor = (part: number): string => idOf(1 + ranks.findIndex(([, , most]) => part <= most));

/** Possible contents of a rank's chest. A chest holds one of them. */
const rewardsFor = (height: number): MilitaryRankRow['rewards'] => [
  [goods.refineStone, `${1 + Math.floor(height / 3)}`],
  [goods.runeFragment, `${2 + 2 * height}`],
  [goods.boundGold, `${200 * height}`],
];

export const rankRows: readonly MilitaryRankRow[] = ranks.map(([lianmengName, buluoName], i) => {
  const height = LOWEST - i;
  return {
    id: idOf(i + 1),
    junXianOrder: i + 1,
    lianmengName,
    buluoName,
    box: Math.min(6, 1 + Math.floor(height / 2.5)),
    boxNum: 1 + Math.ceil(height / 2),
    rewards: rewardsFor(height),
  };
});

addRows<MilitaryRankRow>(DataFileName.junXianCfgData, [
  ...rankRows,
  { id: NO_RANK, junXianOrder: LOWEST, lianmengName: '', buluoName: '', box: 1, boxNum: 0, rewards: [] },
]);
