/*
 * Builds the rewards for topping up one of three sums on a day. Both tables come from the same
 * list of sums: the position of a sum gives the type that links its stair to its days, and its
 * factor scales the counts. The rows and the help text are registered while the module loads.
 */
import type { TopUpDayRow, TopUpStairRow } from '../../src/commerce/top-up-days/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { goods } from './items.ts';
import { DIAMONDS } from './packs.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/**
 * Only the help text uses this number, so it has to be kept equal to the number of boxes below.
 */
const DAYS = 5;
const { enhancementStone, refineStone, runeTicket, luckyCoin, boundDiamonds } = goods;

/** Sums of money a day, and the factor for their rewards. */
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

/** Content of each day's box, for the smallest sum. */
const boxes = [
  [enhancementStone, 5],
  [refineStone, 2],
  [enhancementStone, 8],
  [runeTicket, 1],
  [refineStone, 4],
] as const;

/**
 * The id is the type times 100 plus the day. The third day of the sum 5 gets 203, with 8 * 4 = 32
 * enhancement stones and 10 * 4 = 40 bound diamonds.
 */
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
addHelpText('leichong', 'Cumulative Top-up', [
  `Once a day, top up the sum on a tab to open its box. ${DAYS} boxes in a week also open the Grand Prize.`,
  'You may skip days. Rewards you have not claimed by Sunday are sent by mail.',
  'Only real money counts, not Bullion Bars or Origin Crystals.',
]);
