/*
 * Fills the tables of the tavern's weekly event on load: its items, the rewards for ranks, four
 * lists of goals and three of offers. Short tuples go through builders such as goalOf and
 * offersFor, which turn them into full rows and number these by position, so the order of a list
 * decides its ids. Offers for real money take two paths, as packs and as event rows, which share
 * an id. The item ids are exported because other tables, such as the daily chests, hand out the
 * same things.
 */
import type { CycleConstantRow, FactionGoalRow, GameRow, GoalRow } from '../../src/commerce/events/cycle/tables.ts';
import type { FeastPackRow } from '../../src/commerce/events/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { patches } from './gatherables.ts';
import { addGoods, goods, MATERIAL, TICKET } from './items.ts';
import { addPacks, DIAMONDS } from './packs.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/**
 * An item and how many of it. The count is a string, as the rows hold it; `pair` converts it so
 * that the lists below can use plain numbers.
 */
type Pair = readonly [tempId: string, count: string];
const pair = (tempId: string, count: number): Pair => [tempId, `${count}`];

const { boundGold, boundDiamonds, luckyCoin, refineStone, runeTicket, soulEssence, enhancementStone } = goods;
const { healthPotion, dungeonTicket, groupTicket, lesson } = goods;
/**
 * What the mentor offers cost. It is a string like other item ids, and offersFor turns it into the
 * number 10035.
 */
const TOKENS = '10035';
/**
 * Can also be crafted: the third tab in crafting.ts has a recipe for it.
 */
const LORE = 'I0020030';

export const BAIT = 'I0120018';
/**
 * In these lists, scales come from the deeds and the ranking in fishing. No offer contains them.
 */
export const SCALE = 'I0120019';
export const GLOVES = 'I0120020';

/**
 * A label, followed by the command and its argument. All three items point to the same dialog.
 */
const ways = [['Veteran & Collections', 'open', 'XunHuanDlg']] as const;
// biome-ignore format: a table, one row to a line
addGoods([
  [BAIT, 3, 'Wriggling Bait', 'bait', { ...TICKET, desc: 'For Fishing Master, every other week in the tavern. The bait thinks that this is a holiday.', ways }],
  [SCALE, 4, 'Shiny Scale', 'scale', { ...MATERIAL, desc: 'Buys rewards in the Fishing Shop, every other week in the tavern. The fish grows a new one.', ways }],
  [GLOVES, 3, 'Work Gloves', 'glove', { ...TICKET, desc: 'For Tidy Master, every other week in the tavern. Two left ones. You get used to it.', ways }],
]);

addRows<GameRow>(DataFileName.lunzhiData, [
  { id: 1, name: 'Fishing Master' },
  { id: 2, name: 'Tidy Master' },
]);

/** Rewards for the ranks 1, 2, 3, 4 to 5, 6 to 10 and 11 to 20 of a day. */
const bands = [
  [runeTicket, 5, soulEssence, 10],
  [runeTicket, 4, soulEssence, 7],
  [runeTicket, 3, soulEssence, 5],
  [runeTicket, 2, refineStone, 8],
  [runeTicket, 1, refineStone, 5],
  [enhancementStone, 10, refineStone, 2],
] as const;
/**
 * Builds one row for each band of ranks, with keys that count from 1. The third reward falls by 10
 * with each band, from 60 down to 10: fishReward2, for rank 2, holds 4 runeTicket, 7 soulEssence
 * and 50 SCALE. The formula fits six bands, as a seventh would get 0.
 */
const bandsOf = (prefix: string, more: string): CycleConstantRow[] =>
  bands.map(([thing, count, other, otherCount], i) => ({
    key: `${prefix}${i + 1}`,
    value: [pair(thing, count), pair(other, otherCount), pair(more, 60 - 10 * i)],
  }));

/**
 * The plain key guinaReward stands beside guinaReward1 to guinaReward6. The number alone tells the
 * reward for a tidied cupboard from those for the ranking.
 */
const constants: readonly CycleConstantRow[] = [
  ...bandsOf('fishReward', SCALE),
  ...bandsOf('guinaReward', boundDiamonds),
  /** Reward for each cupboard that a player has tidied. */
  { key: 'guinaReward', value: [pair(luckyCoin, 1), pair(refineStone, 3), pair(boundGold, 2000)] },
  { key: 'guinaCost', value: [pair(GLOVES, 1)] },
];
addRows<CycleConstantRow>(DataFileName.LbConstData, constants);
/**
 * Looks for the exact name in the list above, not in the registered table. An unknown name gives
 * an empty list instead of an error, so a misspelt key looks like a reward or price of nothing.
 */
export const constantOf = (name: string): readonly Pair[] => constants.find(({ key }) => key === name)?.value ?? [];

// Goals

type Goal = readonly [desc: string, condition: string, need: number, cmd: readonly string[], ...awards: Pair[]];

/**
 * Makes a row from the short form of a goal. The needed amount becomes the only parameter of the
 * condition, as a string: 50 turns into ['50']. Goals with a second parameter, such as a certain
 * plant, can't be built with this.
 */
const goalOf = (id: string, [desc, finishCondition, need, cmd, ...awards]: Goal): GoalRow => ({
  id,
  desc,
  finishCondition,
  finishConditionPars: [`${need}`],
  cmd,
  awards,
});

const HUNT = ['hunt'];
/**
 * The same command as the way “Dungeons” of the Twisted Key in dungeons.ts.
 */
const HALL = ['mainbottom', '0'];
// biome-ignore format: a table, one row to a line
const deedList: readonly Goal[] = [
  ['Defeat 50 monsters', 'F_KillMonster', 50, HUNT, pair(BAIT, 2), pair(SCALE, 10)],
  ['Clear 2 dungeons', 'F_CopyMapAny', 2, HALL, pair(BAIT, 2), pair(SCALE, 10)],
  ['Talk to 10 people', 'F_Talk', 10, ['people'], pair(BAIT, 1), pair(SCALE, 5)],
  ['Enhance gear 5 times', 'F_EquipStreng', 5, ['mainbottom', '1', '1'], pair(BAIT, 2), pair(SCALE, 10)],
  ['Defeat 2 rare bosses', 'F_KillRare', 2, ['open', 'XiYouBossDlg'], pair(BAIT, 3), pair(SCALE, 20)],
  ['Win 5 arena fights', 'F_ArenaWon', 5, ['open', 'ArenaDlg'], pair(BAIT, 3), pair(SCALE, 15)],
  ['Clear 10 dungeons', 'F_CopyMapAny', 10, HALL, pair(BAIT, 4), pair(SCALE, 25)],
  ['Defeat 500 monsters', 'F_KillMonster', 500, HUNT, pair(BAIT, 4), pair(SCALE, 25)],
];
/**
 * Ids run from ld1 to ld8 in the order of the list. Add new deeds at the end, or the ones behind
 * them change their ids. All eight together give 21 baits and 120 scales.
 */
export const deeds: readonly GoalRow[] = deedList.map((goal, i) => goalOf(`ld${i + 1}`, goal));

/** Returns the command that leads to a plant in one half of the world. */
const commandToPlant = (plant: string, half: 1 | 2): string[] => {
  // The half is read from the start of the map id: m1001 belongs to half 1, m2002 to half 2. An
  // empty plant matches the first patch of that half. If nothing matches, the next line throws
  // while the module loads, so callers must pass a plant that grows there.
  const patch = patches.find((one) => one.mapId.startsWith(`m${half}`) && (!plant || one.plant.id === plant))!;
  return ['goto', patch.mapId, `${patch.x}`, `${patch.y}`];
};
/**
 * Tests the map id in the same way as commandToPlant, so a plant that passes here is sure to have
 * a patch there.
 */
const grows = (plant: string, half: 1 | 2) =>
  patches.some((one) => one.mapId.startsWith(`m${half}`) && one.plant.id === plant);
/**
 * Keeps the plants that grow in both halves, because each goal needs a destination for either
 * faction. The Set compares objects, so it merges patches only if they share the same plant
 * object.
 */
const plants = [...new Set(patches.map(({ plant }) => plant))].filter(({ id }) => grows(id, 1) && grows(id, 2));

/**
 * The needs alternate between 5 and 10, and the last goal asks for 40 of anything. Its empty id
 * leaves out the second parameter of the condition and raises the gloves from 1 to 3. The stones
 * equal the need, so a goal of 10 gives 10. Since the plants come first, one more plant shifts the
 * id of the last goal.
 */
export const finds: readonly FactionGoalRow[] = [
  ...plants.map(({ id, name }, i) => ({ id, desc: `Gather ${name}`, need: 5 + 5 * (i % 2) })),
  { id: '', desc: 'Gather any plants or ores', need: 40 },
].map(({ id, desc, need }, i) => ({
  id: `lf${i + 1}`,
  desc,
  finishCondition: 'F_Gather',
  finishConditionPars: id ? [`${need}`, id] : [`${need}`],
  cmd: commandToPlant(id, 1),
  cmdbuluo: commandToPlant(id, 2),
  awards: [pair(GLOVES, id ? 1 : 3), pair(enhancementStone, need)],
}));

// biome-ignore format: a table, one row to a line
export const spendings: readonly GoalRow[] = ([
  [100, pair(enhancementStone, 10), pair(healthPotion, 10)],
  [300, pair(refineStone, 5), pair(LORE, 1)],
  [800, pair(soulEssence, 5), pair(BAIT, 3)],
  [1500, pair(runeTicket, 2), pair(GLOVES, 3)],
  [3000, pair(luckyCoin, 5), pair(soulEssence, 15)],
  [6000, pair(runeTicket, 10), pair(refineStone, 40)],
] as const).map(([need, ...awards], i) =>
  goalOf(`lx${i + 1}`, [`Spend ${need.toLocaleString('en')} diamonds`, 'F_Spend', need, ['open', 'ShopDlg'], ...awards]),
);

// biome-ignore format: a table, one row to a line
export const payments: readonly GoalRow[] = ([
  [1, pair(boundDiamonds, 30), pair(BAIT, 2)],
  [5, pair(boundDiamonds, 80), pair(refineStone, 5)],
  [15, pair(runeTicket, 3), pair(soulEssence, 5)],
  [30, pair(runeTicket, 5), pair(luckyCoin, 3)],
  [60, pair(boundDiamonds, 600), pair(soulEssence, 20)],
  [100, pair(runeTicket, 15), pair(refineStone, 60)],
] as const).map(([need, ...awards], i) =>
  goalOf(`lp${i + 1}`, [`Top up ${need} ${need > 1 ? 'Dollars' : 'Dollar'}`, 'F_TopUp', need, ['open', 'RechargeDlg'], ...awards]),
);

addRows<GoalRow>(DataFileName.LbMbZeroData, deeds);
addRows<FactionGoalRow>(DataFileName.LbMbSecondData, finds);
// The amount has a comma in the description only: “Spend 1,500 diamonds” goes with the parameter
// '1500'.
addRows<GoalRow>(DataFileName.LbXiaoFeiData, spendings);
addRows<GoalRow>(DataFileName.LbLeijiData, payments);

// Offers

type Offer = readonly [name: string, price: number, buyNum: number, ...awards: Pair[]];

/**
 * Turns short offers into rows, numbered from 1 behind the prefix. The currency arrives as an item
 * id and must consist of digits, as Number would otherwise give NaN. An oldPrice of 0 and an empty
 * giftId set these offers apart from the ones for real money, which cyclePacks builds itself.
 */
const offersFor = (prefix: string, moneyType: string, list: readonly Offer[]): FeastPackRow[] =>
  list.map(([describe, currPrice, buyNum, ...awards], i) => ({
    id: `${prefix}${i + 1}`,
    awards,
    currPrice,
    buyNum,
    oldPrice: 0,
    moneyType: Number(moneyType),
    describe,
    giftId: '',
  }));

/** Offers that are renewed every day. */
// biome-ignore format: a table, one row to a line
export const supplies = offersFor('lb', boundDiamonds, [
  ['On the house', 0, 1, pair(BAIT, 1), pair(GLOVES, 1), pair(healthPotion, 5)],
  ['A tin that moves', 20, 3, pair(BAIT, 2)],
  ['Somebody left these', 20, 3, pair(GLOVES, 2)],
  ['What the cook can spare', 30, 2, pair(healthPotion, 20), pair(boundGold, 1000)],
]);

/** These offers and all below are renewed once a week. */
// biome-ignore format: a table, one row to a line
const wares = offersFor('lt', boundDiamonds, [
  ['A round for one', 60, 2, pair(BAIT, 5), pair(refineStone, 5)],
  ['Half a barrel', 120, 2, pair(GLOVES, 5), pair(soulEssence, 5)],
]);
// biome-ignore format: a table, one row to a line
const realWares: readonly (readonly [name: string, price: number, oldPrice: number, ...things: Pair[]])[] = [
  ['The small tab', 1, 5, pair(DIAMONDS, 60), pair(BAIT, 5), pair(GLOVES, 5)],
  ['The long tab', 5, 15, pair(DIAMONDS, 300), pair(runeTicket, 5), pair(luckyCoin, 3)],
  ['Last year’s tab', 10, 30, pair(DIAMONDS, 680), pair(soulEssence, 20), pair(refineStone, 30)],
];
/**
 * Used for the text of the pack and for buyNum of its row, so that both state the same limit.
 */
const LIMIT = 1;
// The id counts up from 67001 by position. cyclePacks computes giftId with the same formula from
// the same list, which is what links a row to its pack. Change both together.
addPacks(
  realWares.map(([name, price, , ...things], i) => ({
    id: `${67_001 + i}`,
    name,
    price,
    goods: things,
    limit: `${LIMIT} a week`,
  })),
);
/**
 * Rows for real money continue the numbering of the wares: with two wares, the first of them is
 * lt3 and its giftId is 67001. Another ware moves the lt ids behind it, but not the gift ids. The
 * moneyType 0 marks a price that isn't paid with an item.
 */
export const cyclePacks: readonly FeastPackRow[] = [
  ...wares,
  ...realWares.map(([describe, currPrice, oldPrice, ...awards], i) => ({
    id: `lt${wares.length + i + 1}`,
    awards,
    currPrice,
    oldPrice,
    buyNum: LIMIT,
    moneyType: 0,
    describe,
    giftId: `${67_001 + i}`,
  })),
];

// biome-ignore format: a table, one row to a line
export const mentorGoods = offersFor('lm', TOKENS, [
  ['How we did it back then', 10, 5, pair(lesson, 10)],
  ['A hat with a story', 20, 3, pair(LORE, 2), pair(enhancementStone, 10)],
  ['Seats by the fire', 30, 2, pair(dungeonTicket, 2), pair(groupTicket, 1)],
  ['The good advice', 60, 1, pair(runeTicket, 3), pair(soulEssence, 5)],
]);

addRows<FeastPackRow>(DataFileName.LbBuJiData, supplies);
addRows<FeastPackRow>(DataFileName.LbTeHuiData, cyclePacks);
addRows<FeastPackRow>(DataFileName.LbLaoDaiXinData, mentorGoods);

// With two games that take turns, each comes every other week, as the descriptions of the bait,
// scales and gloves say.
addHelpText('xunhuanhuodong', 'Veteran & Collections', [
  'The tavern’s game changes every week: Fishing Master or Tidy Master.',
  '',
  'All your characters on this server share goals and purchase limits.',
  '',
  'Unclaimed rewards are sent by mail when the week ends.',
]);
