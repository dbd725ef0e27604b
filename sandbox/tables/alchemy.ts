/*
 * Fills two tables for alchemy: the gold it yields at each level, and its cost by count.
 */
import type { CostRow, YieldRow } from '../../src/commerce/exchange/alchemy.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { addRows } from './tables.ts';

const MAX_LEVEL = 60;
/** Gold from thirty monsters of the character's level. */
const alchemyYield = (lv: number) => 30 * (3 + lv);

/**
 * Level 1 yields 30 * 4 = 120 gold, level 60 yields 30 * 63 = 1890.
 */
export const yields: readonly YieldRow[] = Array.from({ length: MAX_LEVEL }, (_, i) => ({
  lv: i + 1,
  money: alchemyYield(i + 1),
}));
export const costs: readonly CostRow[] = [20, 20, 30, 30, 40, 40, 60, 60, 80, 80].map((cost, i) => ({
  count: i + 1,
  cost,
}));

addRows<YieldRow>(DataFileName.DianjinData, yields);
addRows<CostRow>(DataFileName.DianjinCostData, costs);
