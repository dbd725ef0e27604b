import type { TopUpDayRow, TopUpStairRow } from '../../src/commerce/top-up-days/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { goods } from './items.ts';
import { DIAMONDS } from './packs.ts';
import { addRule } from './rules.ts';
import { addRows } from './tables.ts';

const DAYS = 5;
const { enhancementStone, refineStone, runeTicket, luckyCoin, boundDiamonds } = goods;

/** So much a day, and how much of everything there is for it. */
const sums = [
  [1, 1],
  [5, 4],
  [10, 7],
] as const;

export const stairs = sums.map(([money, rate], i) => ({
  type: i + 1,
  money,
  box: [
    [DIAMONDS, `${60 * rate}`],
    [luckyCoin, `${rate}`],
    [runeTicket, `${3 * rate}`],
  ] as const,
})) satisfies TopUpStairRow[];

/** What lies in each day's box, for the smallest sum. */
const boxes = [
  [enhancementStone, 5],
  [refineStone, 2],
  [enhancementStone, 8],
  [runeTicket, 1],
  [refineStone, 4],
] as const;

export const topUpDays = sums.flatMap(([, rate], i) =>
  boxes.map(([tempId, count], day) => ({
    id: `${(i + 1) * 100 + day + 1}`,
    type: i + 1,
    day: day + 1,
    awards: [
      [tempId, `${count * rate}`],
      [boundDiamonds, `${10 * rate}`],
    ] as const,
  })),
) satisfies TopUpDayRow[];

addRows(DataFileName.LeiChongCfgData, stairs);
addRows(DataFileName.LeiChongData, topUpDays);
addRule('leichong', 'Cumulative Top-up', [
  `Whoever tops up by that sum on ${DAYS} days of a week opens a box each day, and on the last one the great chest.`,
  "The days needn't follow each other. What nobody has claimed by Sunday comes by letter.",
  'Only money counts, not what is paid with bullion bars or origin crystals.',
]);
