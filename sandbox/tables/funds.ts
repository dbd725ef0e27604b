/*
 * Defines the funds, in which each step has a free reward for everybody and further ones for
 * buyers. The lists of steps come first, because `funds` computes some of its promises from them.
 * From `funds` the code then derives the purchases, the reward rows and a help text for each fund.
 * A fund's position sets its type and row ids, so new funds belong at the end.
 */
import type { FundRow } from '../../src/commerce/welfare/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { goods } from './items.ts';
import { addPurchases, DIAMONDS } from './packs.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

type Pair = readonly [tempId: string, count: number];

interface Fund {
  name: string;
  /** Ids of the fund's purchase, and of its help text. */
  rechargeId: string;
  /**
   * Key of the help text, which the loop at the end adds.
   */
  rule: string;
  /** Condition that fills the fund, as quests name it, and in words. */
  condition: string;
  /**
   * Completes the sentence "This fund counts …" in the help text, so it starts in lower case and
   * has no full stop.
   */
  counts: string;
  /** Text under the headline. */
  promise: string;
  /**
   * The amount to reach, one free item, then any number of paid ones. `sumOf` skips the first two,
   * so promises count only what buyers get.
   */
  steps: readonly (readonly [need: number, free: Pair, ...paid: readonly Pair[]])[];
}

const { boundGold, refineStone, enhancementStone, dungeonTicket, groupTicket, luckyCoin, soulEssence } = goods;
const gems = (count: number): Pair => [DIAMONDS, count];
const bread = (count: number): Pair => ['I0010004', count];

/** Returns how much of an item the paid track holds in total. */
const sumOf = (steps: Fund['steps'], wanted: string): string =>
  steps
    .flatMap(([, , ...paid]) => paid)
    .reduce((sum, [tempId, count]) => sum + (tempId === wanted ? count : 0), 0)
    .toLocaleString('en');

/**
 * Steps at the levels 10, 15, 20 and so on up to 60. The diamonds add up to 1980, which `promise`
 * shows as "1,980".
 */
const growing: Fund['steps'] = [60, 80, 100, 120, 140, 160, 200, 240, 260, 300, 320].map((count, i) => {
  // Every third step has an extra item: 20 stones at level 20, 35 at level 35 and 50 at level 50.
  const more: readonly Pair[] = i % 3 === 2 ? [[enhancementStone, 10 + 5 * i]] : [];
  return [10 + 5 * i, [refineStone, 3 + i], gems(count), ...more];
});
const hunting: Fund['steps'] = [
  [1, [refineStone, 3], [dungeonTicket, 2]],
  [3, [refineStone, 4], [dungeonTicket, 2]],
  [5, [soulEssence, 2], [dungeonTicket, 4], [luckyCoin, 2]],
  [10, [refineStone, 6], [dungeonTicket, 4]],
  [15, [soulEssence, 3], [dungeonTicket, 6]],
  [20, [refineStone, 8], [dungeonTicket, 6], [luckyCoin, 4]],
  [30, [soulEssence, 4], [dungeonTicket, 8]],
  [40, [refineStone, 10], [dungeonTicket, 8]],
  [50, [soulEssence, 5], [dungeonTicket, 10]],
  [60, [luckyCoin, 3], [dungeonTicket, 10], [luckyCoin, 8]],
];
const dungeons: Fund['steps'] = [1, 5, 10, 20, 30, 45, 60, 80, 100, 120].map((need, i) => {
  // The third, sixth and ninth steps add 2, 3 and 5 group tickets.
  const more: readonly Pair[] = i % 3 === 2 ? [[groupTicket, 1 + Math.floor(i / 2)]] : [];
  return [need, [boundGold, 300 * (i + 1)], gems(60 + 32 * i), ...more];
});
/**
 * Paid stones rise from 10 to 46 and diamonds from 60 to 312 over the ten steps.
 */
const market: Fund['steps'] = [1, 3, 6, 10, 15, 20, 30, 40, 50, 60].map((need, i) => [
  need,
  [boundGold, 400 * (i + 1)],
  [enhancementStone, 10 + 4 * i],
  gems(60 + 28 * i),
]);
/**
 * The diamonds add up to 1980, as in the Growth Fund. Whoever changes the formula needn't touch
 * the promise, which is computed from it.
 */
const supply: Fund['steps'] = [5, 10, 20, 35, 50, 75, 100, 150, 200, 300].map((need, i) => [
  need,
  bread(5 + 3 * i),
  gems(72 + 28 * i),
]);

/** Funds. Messages refer to them by their positions, from 1 on. */
export const funds: readonly Fund[] = [
  {
    name: 'Growth Fund',
    rechargeId: '2106',
    rule: 'jijin_chengzhang',
    condition: 'F_PlayerLevel',
    counts: 'your level',
    promise: `Up to ${sumOf(growing, DIAMONDS)} diamonds`,
    steps: growing,
  },
  {
    name: 'Hunting Fund',
    rechargeId: '2107',
    rule: 'jijin_lieren',
    condition: 'F_KillRare',
    counts: 'the rare bosses you defeat',
    promise: `Up to ${sumOf(hunting, dungeonTicket)} tickets`,
    steps: hunting,
  },
  {
    name: 'Dungeon Fund',
    rechargeId: '2108',
    rule: 'jijin_fuben',
    // `promise`: percent of the diamonds that the same money buys otherwise.
    condition: 'F_CopyMapAny',
    counts: 'the dungeons you clear',
    promise: '300',
    steps: dungeons,
  },
  {
    name: 'Market Fund',
    rechargeId: '2109',
    rule: 'jijin_huozhan',
    condition: 'F_Order',
    counts: 'the gear orders you complete in the City',
    promise: '',
    steps: market,
  },
  {
    name: 'Supply Fund',
    rechargeId: '2110',
    rule: 'jijin_buji',
    condition: 'F_Eat',
    counts: 'the meals you eat',
    promise: `Up to ${sumOf(supply, DIAMONDS)} diamonds`,
    steps: supply,
  },
];

// All funds cost the same. The purchase id is the fund's `rechargeId`, so it must not be used by
// another purchase.
addPurchases(funds.map(({ rechargeId: id, name, promise: desc }) => ({ id, name, desc, rmb: 10 })));

const asText = (pairs: readonly Pair[]) => pairs.map(([id, count]) => [id, `${count}`] as const);

/**
 * The hundreds of an id are the fund, the rest is the step, both from 1 on: the third step of the
 * second fund is 203. A fund can have up to 100 steps; the 101st would take the first id of the
 * next fund. Inserting a step or a fund shifts the ids after it.
 */
export const fundRows: readonly FundRow[] = funds.flatMap(({ steps }, i) =>
  steps.map(([conditionPara, free, ...superRewards], step) => ({
    id: `${(i + 1) * 100 + step + 1}`,
    type: i + 1,
    conditionPara,
    rewards: asText([free]),
    superRewards: asText(superRewards),
  })),
);
addRows<FundRow>(DataFileName.fundData, fundRows);

for (const { rule, name, counts } of funds)
  addHelpText(rule, name, [
    `This fund counts ${counts}.`,
    '',
    'Everybody gets the Basic reward of each step. Buy the fund to get the Hyper rewards too, even for steps you have already reached.',
    '',
    'You buy a fund once for all your characters on this server. They share its rewards: each can be claimed only once.',
  ]);
