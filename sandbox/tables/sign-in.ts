/*
 * Builds the rewards for signing in and adds them to two tables on import: one row for each day of
 * a round, and one for each total of days. A week's list repeats through the round, and a few days
 * get a better reward instead.
 */
import type { SignRow, SignSumRow } from '../../src/commerce/welfare/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { goods } from './items.ts';
import { addRows } from './tables.ts';

type Pair = readonly [tempId: string, count: string];

/**
 * Has to equal the length of `weeks`, because the rows are made from that list and not from this
 * number.
 */
export const ROUND_COUNT = 2;
export const DAYS_PER_ROUND = 28;

/** Rewards of a week, for each of the two rounds. The last day has the best one. */
const weeks: readonly (readonly Pair[])[] = [
  [
    ['I0010004', '10'],
    [goods.healthPotion, '5'],
    [goods.refineStone, '4'],
    [goods.boundGold, '800'],
    [goods.wayHome, '3'],
    [goods.dungeonTicket, '1'],
    [goods.boundDiamonds, '50'],
  ],
  [
    ['I0010003', '5'],
    [goods.manaPotion, '5'],
    [goods.enhancementStone, '6'],
    [goods.boundGold, '800'],
    [goods.luckyCoin, '1'],
    [goods.dungeonTicket, '1'],
    [goods.boundDiamonds, '50'],
  ],
];
/** Rewards that replace the one of a week's last day. */
const best: Readonly<Record<number, Pair>> = {
  14: [goods.runeTicket, '1'],
  21: [goods.soulEssence, '5'],
  28: [goods.runeTicket, '5'],
};

/**
 * Day 9 of the first round has i = 8, so it gets entry 8 % 7 = 1 of the week and the id 109. Day
 * 14 finds an entry in `best`, which wins over the week's own. Day 7 has none there and keeps the
 * diamonds.
 */
export const signRows: readonly SignRow[] = weeks.flatMap((week, round) =>
  Array.from({ length: DAYS_PER_ROUND }, (_, i) => ({
    id: `${(round + 1) * 100 + i + 1}`,
    qi: round + 1,
    day: i + 1,
    rewards: [best[i + 1] ?? week[i % week.length]!],
  })),
);
addRows<SignRow>(DataFileName.QianDaoDayRewardData, signRows);

export const signSums: readonly SignSumRow[] = (
  [
    [3, goods.wayHome, '5'],
    [7, goods.soulEssence, '5'],
    [14, goods.boundDiamonds, '200'],
    [21, goods.runeTicket, '3'],
    [28, goods.breakthroughStone, '10'],
  ] as const
).map(([days, id, count], i) => ({ id: `${i + 1}`, days, rewards: [[id, count]] }));
addRows<SignSumRow>(DataFileName.LeiJiRewardData, signSums);
