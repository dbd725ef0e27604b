import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { WeekRewardRow } from '../../../src/dungeon/realm/tables.ts';
import { goods } from '../items.ts';
import { addRows } from '../tables.ts';

/**
 * Weekly rewards in the realm for all players up to a percentage of the ranking: bound diamonds, summon tickets and
 * bound gold.
 */
const bands: readonly (readonly [percent: number, diamonds: number, tickets: number, gold: number])[] = [
  [1, 120, 6, 24_000],
  [5, 80, 4, 16_000],
  [10, 60, 3, 12_000],
  [30, 40, 2, 8_000],
  [60, 20, 1, 4_000],
  [100, 10, 1, 2_000],
];

export const weekRewards: readonly WeekRewardRow[] = bands.map(([percent, diamonds, tickets, gold], i) => {
  const above = bands[i - 1]?.[0] ?? 0;
  return {
    id: `${i + 1}`,
    rewardRange: [`${above}`, `${percent}`],
    desc: above ? `${above}%~${percent}%` : `Top ${percent}%`,
    rewards: [
      [goods.boundDiamonds, `${diamonds}`],
      [goods.runeTicket, `${tickets}`],
      [goods.boundGold, `${gold}`],
    ],
  };
});
addRows<WeekRewardRow>(DataFileName.damiJingRankRewardData, weekRewards);
