/*
 * Fills the tables of two kinds of draw event, one in which players open boxes and one in which
 * they stop a belt, and adds the help text for both. The two exported functions take an event's
 * plan for its currency, ticket and unique items, and write into the tables that the given tab
 * names. Both use `addSums` for the rewards that depend on the number of draws. The help texts are
 * added on import, the rows only when these functions are called.
 */
import type { TabOf } from '../../../src/commerce/events/feast.ts';
import {
  type GradeRow,
  type HuntSumRow,
  type JackpotRow,
  type RoundRow,
  TreasureType,
} from '../../../src/commerce/events/hunts/tables.ts';
import { goods } from '../items.ts';
import { addHelpText } from '../rules.ts';
import { addRows } from '../tables.ts';
import type { EventPlan } from './plan.ts';

type Pair = readonly [tempId: string, count: string];
const pair = (tempId: string, count: number): Pair => [tempId, `${count}`];

const { boundGold, healthPotion, enhancementStone, refineStone, runeTicket, luckyCoin, soulEssence, dungeonTicket } =
  goods;
const LORE = 'I0020030';

/** Factors for the rewards, and their probabilities in percent. */
export const multipliers: readonly { times: number; chance: number }[] = [
  { times: 1, chance: 87.5 },
  { times: 2, chance: 10 },
  { times: 5, chance: 2.5 },
];

function addSums(
  { feast: { currency, ticket }, stars }: EventPlan,
  { sums }: TabOf<'boxes' | 'belt'>,
  counts: number[],
) {
  // Gifts and `counts` are matched by position, so a caller may pass at most ten counts: an
  // eleventh would find no gift, and the `!` only silences the type checker. The last gift is the
  // plan's last star, so the order of `stars` matters, and the list must not be empty.
  const gifts = [
    pair(LORE, 2),
    pair(currency, 20),
    pair(refineStone, 6),
    pair(ticket, 2),
    pair(soulEssence, 4),
    pair(currency, 50),
    pair(runeTicket, 1),
    pair(luckyCoin, 6),
    pair(ticket, 10),
    stars.at(-1)!,
  ];
  addRows<HuntSumRow>(
    sums,
    counts.map((count, i) => ({ id: `${i + 1}`, count, item: [gifts[i]!] })),
  );
}

export function addBoxes(plan: EventPlan, tab: TabOf<'boxes'>): void {
  const { currency } = plan.feast;
  addSums(plan, tab, [5, 15, 25, 35, 50, 70, 100, 130, 165, 200]);
  // The chances add up to 100: 45 + 30 + 16 + 7 + 2. Whoever raises one must lower another. The
  // rarest grade holds all stars of the plan.
  const grades: readonly (readonly [chance: number, awards: readonly Pair[]])[] = [
    [45, [pair(healthPotion, 5), pair(boundGold, 400), pair(currency, 4), pair(enhancementStone, 2)]],
    [30, [pair(boundGold, 1200), pair(enhancementStone, 6), pair(currency, 10), pair(refineStone, 2)]],
    [16, [pair(LORE, 2), pair(refineStone, 6), pair(currency, 25), pair(dungeonTicket, 1)]],
    [7, [pair(soulEssence, 5), pair(luckyCoin, 4), pair(currency, 60), pair(runeTicket, 1)]],
    [2, [...plan.stars, pair(runeTicket, 5), pair(currency, 150)]],
  ];
  addRows<GradeRow>(
    tab.grades,
    grades.map(([chance, awards], i) => ({ id: `${i + 1}`, awards, chance })),
  );
}

export function addBelt(plan: EventPlan, tab: TabOf<'belt'>): void {
  const { currency, ticket } = plan.feast;
  addSums(plan, tab, [5, 15, 25, 35, 50, 70, 100, 130, 165, 200]);
  // Rounds count from 1, and each needs more draws than the one before: 8 in the first, 20 in the
  // fifth, 65 together.
  addRows<RoundRow>(
    tab.rounds,
    [8, 10, 12, 15, 20].map((changeDrawNum, i) => ({ id: `${i + 1}`, roundNum: i + 1, changeDrawNum })),
  );
  // These twelve chances add up to 100 by themselves, apart from those of the premium items.
  const standard: readonly (readonly [chance: number, thing: Pair])[] = [
    ...([
      [4, pair(runeTicket, 1)],
      [14, pair(boundGold, 600)],
      [6, pair(soulEssence, 2)],
    ] as const),
    ...([
      [12, pair(healthPotion, 5)],
      [8, pair(currency, 25)],
      [10, pair(enhancementStone, 5)],
    ] as const),
    ...([
      [5, pair(luckyCoin, 2)],
      [14, pair(currency, 5)],
      [7, pair(LORE, 1)],
    ] as const),
    ...([
      [10, pair(refineStone, 3)],
      [4, pair(ticket, 2)],
      [6, pair(dungeonTicket, 1)],
    ] as const),
  ];
  // The stars share 12 percent, so that the premium chances add up to 100 for one star or several:
  // two stars get 6 each, and 12 + 20 + 24 + 24 + 20 = 100.
  const best = plan.stars.map((star) => [12 / plan.stars.length, star] as const);
  const premium: typeof standard = [
    ...best,
    [20, pair(runeTicket, 3)] as const,
    [24, pair(soulEssence, 10)] as const,
    ...([
      [24, pair(currency, 120)],
      [20, pair(luckyCoin, 10)],
    ] as const),
  ];
  // Ids are given after both lists are joined, so they don't repeat: standard prizes have 1 to 12,
  // premium ones follow from 13 on.
  const rows = [
    ...standard.map(([chance, thing]) => ({ reward: [thing], treasureType: TreasureType.STANDARD, chance })),
    ...premium.map(([chance, thing]) => ({ reward: [thing], treasureType: TreasureType.PREMIUM, chance })),
  ];
  addRows<JackpotRow>(
    tab.prizes,
    rows.map((row, i) => ({ id: `${i + 1}`, ...row })),
  );
}

// The percentages repeat those in `multipliers`. Change both together.
addHelpText('xunzongmibao', 'Treasure Hunt', [
  'Each map opens a box. If you open 10 at once, all of them have the same grade, and never the lowest.',
  '',
  'You have a 10% chance of double rewards, and a 2.5% chance of five times the rewards.',
  '',
  'All your characters on this server share the hunt. Boxes you haven’t opened wait for you. When the event ends, their rewards are sent by mail.',
]);
addHelpText('wuyimeeting', 'Treasure', [
  'Each token stops the belt once. You win the item below the gate.',
  '',
  'Each draw also fills the bar. The draw that fills it wins an item from the Premium Vault, and the bar starts again.',
  '',
  'All your characters on this server share the draw count. Unclaimed rewards are sent by mail when the event ends.',
]);
