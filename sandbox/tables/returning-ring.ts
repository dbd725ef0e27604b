/*
 * Builds the cards of the ring draw for returning players. Each ring lists its things with one or
 * more counts, and every count becomes a card of its own with amounts for three stages of a
 * server's progress. One big reward stands before them all. Both the stages and the cards are
 * written to their tables on import, and the column names in the first must match the reward keys
 * in the second.
 */
import type { CardRow, RewardColumnRow } from '../../src/commerce/events/returning/ring/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { goods } from './items.ts';
import { HEARTH_CRYSTAL } from './returning.ts';
import { addRows } from './tables.ts';

const { boundGold, healthPotion, manaPotion, enhancementStone, refineStone, luckyCoin } = goods;
const { starDust, dungeonTicket, soulEssence, runeTicket, breakthroughStone, runeFragment } = goods;
const LORE = 'I0020030';
const EMBER_KNIGHT = 'I0053108';

/** Columns of the rewards, by the progress of a server. */
export const columns = ([1, 2, 3] as const).map(
  (type): RewardColumnRow => ({ type: `${type}`, serRewardType: `reward0${type}` }),
);
addRows(DataFileName.HuiGuiActSeverJDData, columns);

/**
 * Several counts mean several cards, not a range: a thing with 4, 6 and 10 gives three cards.
 */
type Thing = readonly [tempId: string, ...counts: number[]];

/** Rewards behind the doors of each ring, from the middle outwards. `chance`: probability of each door. */
const rings: readonly { ring: number; chance: number; things: readonly Thing[] }[] = [
  {
    ring: 3,
    chance: 1,
    things: [
      [runeTicket, 4],
      [breakthroughStone, 2],
      [HEARTH_CRYSTAL, 100],
      [soulEssence, 16],
    ],
  },
  {
    ring: 2,
    chance: 2,
    things: [
      [HEARTH_CRYSTAL, 20, 30, 40],
      [runeTicket, 1],
      [soulEssence, 2, 4],
      [luckyCoin, 2, 4],
      [refineStone, 6, 10],
      [LORE, 2, 3],
    ],
  },
  {
    ring: 1,
    chance: 3.6,
    things: [
      [HEARTH_CRYSTAL, 4, 6, 10],
      [boundGold, 400, 800, 1200],
      [enhancementStone, 2, 4, 6],
      [healthPotion, 5, 10],
      [manaPotion, 5, 10],
      [starDust, 2, 4],
      [runeFragment, 2, 4],
      [refineStone, 2],
      [dungeonTicket, 1],
      [LORE, 1],
    ],
  },
];

/** Rewards for the three stages of a server's progress. Older servers give more. */
const rewards = (tempId: string, count: number, more: readonly [number, number, number]) => {
  // Amounts are rounded to whole items. With the factors 1, 1.5 and 2 a count of 1 becomes 1, 2
  // and 2, and a count of 5 becomes 5, 8 and 10.
  const [reward01, reward02, reward03] = more.map((times) => [[tempId, `${Math.round(count * times)}`] as const]);
  return { reward01: reward01!, reward02: reward02!, reward03: reward03! };
};

/**
 * The chance applies to each card, not to the ring as a whole. There are 4 cards at 1, 12 at 2 and
 * 20 at 3.6, which makes 4 + 24 + 72 = 100, so adding or removing a count shifts that sum. The big
 * reward has chance 0 and stays a single item at every stage. Ids are given last, by position: the
 * big reward is 1, and an inserted card renumbers all that follow.
 */
export const cards: readonly CardRow[] = [
  { bigReward: 1, rewardType: 0, chance: 0, ...rewards(EMBER_KNIGHT, 1, [1, 1, 1]) },
  ...rings.flatMap(({ ring, chance, things }) =>
    things.flatMap(([tempId, ...counts]) =>
      counts.map((count) => ({ bigReward: 0, rewardType: ring, chance, ...rewards(tempId, count, [1, 1.5, 2]) })),
    ),
  ),
].map((row, i) => ({ id: `${i + 1}`, ...row }));
addRows(DataFileName.HuiGuiActCJData, cards);
