import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { StageRow } from '../../src/items/model/rows.ts';
import { addRows } from './tables.ts';

/** The last level of each. */
const ends = [9, 19, 29, 39, 49, 59, 63, 68, 80];
const luckyCoins = (count: number) => ['I0020006', `${count}`];

addRows<StageRow>(
  DataFileName.EquipsStageData,
  ends.map((end, i) => ({
    id: `${i + 1}`,
    stage: i + 1,
    itemLevel: [(ends[i - 1] ?? 0) + 1, end],
    jingZaoCost: i + 1,
    jingZaoLucky: 100,
    chongzhi_zi: luckyCoins(i + 1),
    chongzhi_cheng: luckyCoins(2 * (i + 1)),
    chongzhi_hong: luckyCoins(3 * (i + 1)),
  })),
);
