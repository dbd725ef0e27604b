/*
 * Derives the level range and costs of each gear stage from the list of last levels, and registers
 * the rows.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { StageRow } from '../../src/items/model/rows.ts';
import { goods } from './items.ts';
import { addRows } from './tables.ts';

/** Last level of each stage. */
const lastLevels = [9, 19, 29, 39, 49, 59, 63, 68, 80];
const luckyCoins = (count: number) => [goods.luckyCoin, `${count}`];

export const stages: readonly StageRow[] = lastLevels.map((end, i) => {
  // Rises every three stages: stages 1 to 3 give 1, stages 7 to 9 give 3, so stage 9 costs 3, 6
  // and 9 coins.
  const step = Math.ceil((i + 1) / 3);
  return {
    id: `${i + 1}`,
    stage: i + 1,
    itemLevel: [(lastLevels[i - 1] ?? 0) + 1, end],
    jingZaoCost: end > 63 ? 2 : 1,
    jingZaoLucky: 100,
    chongzhi_zi: luckyCoins(step),
    chongzhi_cheng: luckyCoins(2 * step),
    chongzhi_hong: luckyCoins(3 * step),
  };
});

addRows<StageRow>(DataFileName.EquipsStageData, stages);
