import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { StageRow } from '../../src/items/model/rows.ts';
import { addRows } from './tables.ts';

/** The last level of each. */
const ends = [9, 19, 29, 39, 49, 59, 65, 71, 99];

addRows<StageRow>(
  DataFileName.EquipsStageData,
  ends.map((end, i) => ({ id: `${i + 1}`, stage: i + 1, itemLevel: [(ends[i - 1] ?? 0) + 1, end] })),
);
