/*
 * Supplies the event for returning players: its currency, constants, daily rewards, tasks, packs
 * and exchange. Each part is written as a compact list, turned into rows by position and added to
 * its own table on import. Hearth Crystals tie the parts together, as sign-in, tasks and packs
 * hand them out and the exchange takes them. Packs for real money are also registered with the
 * general packs, so that both places offer the same goods at the same price.
 */
import type { ReturnOfferRow, ReturnPackRow, ReturnTaskRow } from '../../src/commerce/events/returning/tables.ts';
import type { FeastConstantRow, FeastDayRow } from '../../src/commerce/events/tables.ts';
import { TASK_TYPE } from '../../src/core/record/quests.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { addGoods, goods, MATERIAL } from './items.ts';
import { addPacks, DIAMONDS } from './packs.ts';
import { addRows } from './tables.ts';

/** Currency for players who come back after a long time. */
export const HEARTH_CRYSTAL = 'I0120015';

const { boundGold, boundDiamonds, healthPotion, enhancementStone, refineStone, runeTicket, luckyCoin } = goods;
const { soulEssence, dungeonTicket } = goods;

addGoods([
  [
    HEARTH_CRYSTAL,
    4,
    'Hearth Crystal',
    'sapphire_crystal',
    {
      ...MATERIAL,
      desc: 'Trade it for rewards in the Homecoming event. Somebody kept the fire going for you.',
      ways: [['Homecoming', 'open', 'ReturnActivityDlg']],
    },
  ],
]);

// Values are text throughout, and a cost is an item id and an amount joined by a comma. The second
// cost is 270, which is less than ten times the first. The exchange item must remain the currency
// defined above.
addRows<FeastConstantRow>(DataFileName.HuiGuiActCLData, [
  { key: 'xunBaoCost', value: `${boundDiamonds},30` },
  { key: 'xunBaoCost10', value: `${boundDiamonds},270` },
  { key: 'luckyValCount', value: '100' },
  { key: 'luckyVal', value: '4' },
  { key: 'baodiCount', value: '60' },
  { key: 'drawCount', value: '50' },
  { key: 'exChangeItemId', value: HEARTH_CRYSTAL },
  { key: 'exChangeTime', value: 'You get Hearth Crystals from sign-in, quests, draws and packs.' },
]);

type Pair = readonly [tempId: string, count: string];
/**
 * Rows hold amounts as text, while the lists below give plain numbers. Building each pair here
 * keeps that conversion in one place.
 */
const pair = (tempId: string, count: number): Pair => [tempId, `${count}`];
const crystals = (count: number): Pair => pair(HEARTH_CRYSTAL, count);

// Daily rewards

const days: readonly (readonly Pair[])[] = [
  [crystals(20)],
  [pair(healthPotion, 20)],
  [pair(enhancementStone, 10)],
  [crystals(30)],
  [pair(dungeonTicket, 2)],
  [pair(refineStone, 10)],
  [pair(runeTicket, 3), pair(luckyCoin, 1)],
  [crystals(40)],
  [pair(soulEssence, 10)],
  [pair(boundGold, 5000)],
  [pair(luckyCoin, 3)],
  [crystals(50)],
  [pair(refineStone, 20)],
  [pair(runeTicket, 10), pair(luckyCoin, 3), crystals(20)],
];
/**
 * The position in the list decides both id and day, so inserting an entry moves all later rewards
 * by one day. There are 14 days.
 */
export const returnDays: readonly FeastDayRow[] = days.map((item, i) => ({ id: `${i + 1}`, day: i + 1, item }));
addRows<FeastDayRow>(DataFileName.HuiGuiActQDData, returnDays);

// Tasks

/** Returns the stage of a server's progress by the server's number. On older servers tasks ask for more. */
export const serverProgress = (server: number): number => (server <= 20 ? 3 : server <= 40 ? 2 : 1);

/** Task of a returning player. The parameters of its condition are the number, and what else it is about. */
export interface HomecomingTaskRow extends ReturnTaskRow {
  finishCondition: string;
  finishConditionPars: readonly string[];
}
/**
 * The number needed is the one for the first stage of progress; later stages raise it. What the
 * task is about is optional and comes last, so tasks that have it must also give the place to
 * blink.
 */
type Work = readonly [
  text: string,
  condition: string,
  need: number,
  award: Pair,
  blink?: readonly string[],
  about?: string,
];

/**
 * Targets for the blink column, named once because several tasks point to the same place.
 */
const dungeons = ['mainbottom', '0'];
const arena = ['open', 'ArenaDlg'];
const places = ['mainbottom', '1', '1'];
const lairs = ['open', 'XiYouBossDlg'];
/**
 * The type of side quests as text, since the parameters of a condition are strings.
 */
const side = `${TASK_TYPE.TASK_BRANCH}`;

/** Tasks in three steps, from easy to hard. "%s" stands for the number if it is more than 1. */
const works: readonly (readonly Work[])[] = [
  [
    ['Defeat %s monsters', 'F_KillMonster', 50, crystals(10), ['hunt']],
    ['Talk to %s people', 'F_Talk', 3, crystals(10), ['people']],
    ['Hand in a side quest', 'F_FinishTaskMType', 1, crystals(10), ['open', 'TaskDlg'], side],
    ['Clear a dungeon', 'F_CopyMapAny', 1, crystals(20), dungeons],
    ['Enhance gear %s times', 'F_EquipStreng', 3, pair(enhancementStone, 10), places],
    ['Gather %s plants or ores', 'F_Gather', 5, crystals(10)],
    ['Eat some food', 'F_Eat', 1, pair(healthPotion, 10), ['open', 'ZiDongJinShiDlg']],
    ['Fight in the arena', 'F_ArenaFight', 1, crystals(20), arena],
  ],
  [
    ['Defeat %s monsters', 'F_KillMonster', 200, crystals(20), ['hunt']],
    ['Talk to %s people', 'F_Talk', 10, crystals(15), ['people']],
    ['Hand in %s side quests', 'F_FinishTaskMType', 3, crystals(20), ['open', 'TaskDlg'], side],
    ['Clear %s dungeons', 'F_CopyMapAny', 5, crystals(40), dungeons],
    ['Enhance gear %s times', 'F_EquipStreng', 10, pair(refineStone, 10), places],
    ['Gather %s plants or ores', 'F_Gather', 20, crystals(15)],
    ['Defeat a rare boss', 'F_KillRare', 1, pair(soulEssence, 10), lairs],
    ['Win %s arena fights', 'F_ArenaWon', 2, crystals(40), arena],
  ],
  [
    ['Defeat %s monsters', 'F_KillMonster', 600, crystals(40), ['hunt']],
    ['Hand in %s side quests', 'F_FinishTaskMType', 8, crystals(40), ['open', 'TaskDlg'], side],
    ['Clear %s dungeons', 'F_CopyMapAny', 12, crystals(60), dungeons],
    ['Enhance gear %s times', 'F_EquipStreng', 25, pair(luckyCoin, 5), places],
    ['Hand in %s gear orders', 'F_Order', 3, pair(refineStone, 20), ['open', 'HuozhanDlg']],
    ['Raise %s flags in Zeriva Valley', 'F_Flag', 2, pair(luckyCoin, 2), arena],
    ['Defeat %s rare bosses', 'F_KillRare', 3, pair(soulEssence, 30), lairs],
    ['Win %s arena fights', 'F_ArenaWon', 6, pair(runeTicket, 10), arena],
  ],
];

/**
 * Repeats every task for each stage of progress: 3 stages with 3 lists of 8 tasks make 72 rows.
 * The rewards are the same at each stage, and only the number needed grows.
 */
export const returnTasks: readonly HomecomingTaskRow[] = [1, 2, 3].flatMap((serProgress) =>
  works.flatMap((list, kind) =>
    list.map(([text, finishCondition, least, awards, blink = [], about], i): HomecomingTaskRow => {
      // The factors are 1, 1.5 and 2, so 25 becomes 25, 38 and 50. A task that asks for 1 stays at
      // 1 at every stage, because its text has no place for a number.
      const maxCount = least === 1 ? 1 : Math.round(least * (0.5 + serProgress / 2));
      // The id consists of the stage, the list and two digits for the task: the fifth task of the
      // second list at stage 3 is 3205. Moving a task within its list therefore changes its id. In
      // the condition's parameters the number always comes last, after what the task is about if
      // that is given.
      return {
        ID: `${serProgress}${kind + 1}${`${i + 1}`.padStart(2, '0')}`,
        type: kind + 1,
        serProgress,
        maxCount,
        awards,
        blink,
        finishCondition,
        dec: text.replace('%s', `${maxCount}`),
        finishConditionPars: about ? [about, `${maxCount}`] : [`${maxCount}`],
      };
    }),
  ),
);
addRows<HomecomingTaskRow>(DataFileName.HuiGuiActRWData, returnTasks);

// Packs

type Wares = readonly [describe: string, currPrice: number, buyNum: number, ...awards: Pair[]];

/**
 * Packs for real money. By the prices of the store each is worth more than six times the diamonds that the same money
 * buys, as its page says.
 */
const forMoney: readonly Wares[] = [
  ['For the first evening', 0, 1, crystals(20), pair(healthPotion, 20)],
  ['A new lock for the old door', 1, 3, crystals(40), pair(DIAMONDS, 120), pair(refineStone, 25)],
  ['Your armor, without the moths', 10, 2, crystals(200), pair(enhancementStone, 250), pair(refineStone, 270)],
  ['What the neighbours kept for you', 20, 2, crystals(400), pair(runeTicket, 50), pair(soulEssence, 300)],
];
/**
 * Prices here are in bound diamonds, and 0 makes a pack free. The promise of sixfold worth does
 * not extend to these, and the test looks only at the packs for money.
 */
const forDiamonds: readonly Wares[] = [
  ['Bread, still warm', 0, 1, crystals(10), pair(boundGold, 1000)],
  ['The good chair', 60, 5, crystals(20), pair(enhancementStone, 10)],
  ['Wood for a week', 120, 3, crystals(40), pair(dungeonTicket, 3), pair(refineStone, 8)],
  ['A lamp in the window', 300, 2, crystals(90), pair(runeTicket, 6), pair(luckyCoin, 3)],
];

/**
 * Numbers the packs of one list from 1, so ids repeat between the two lists. The extra columns are
 * spread last and could replace any of the common ones.
 */
const packsOf = (list: readonly Wares[], more: (i: number) => Partial<ReturnPackRow>): ReturnPackRow[] =>
  list.map(([describe, currPrice, buyNum, ...awards], i) => ({
    id: `${i + 1}`,
    describe,
    currPrice,
    buyNum,
    awards,
    ...more(i),
  }));
/** Packs by type: for real money, and for bound diamonds. */
export const returnPacks: readonly (readonly ReturnPackRow[])[] = [
  packsOf(forMoney, (i) => ({ giftId: forMoney[i]![1] ? `${69_100 + i}` : '' })),
  packsOf(forDiamonds, () => ({ moneyType: Number(boundDiamonds) })),
];
// Each kind has a table of its own, which is why their equal ids do not collide.
addRows<ReturnPackRow>(DataFileName.HuiGuiActCQData, returnPacks[0]!);
addRows<ReturnPackRow>(DataFileName.HuiGuiActRYData, returnPacks[1]!);
// Only packs with a gift id are sold for money. The free one at the top of the list has none and
// is skipped; the others have 69101 to 69103, from their place in the list. Name, price, goods and
// limit are taken from the finished rows, so a change to the list reaches both tables.
for (const { giftId, describe, currPrice, awards, buyNum } of returnPacks[0]!)
  if (giftId) addPacks([{ id: giftId, name: describe, price: currPrice, goods: awards, limit: `${buyNum}` }]);

// The exchange

const offers: readonly (readonly [name: string, thing: Pair, price: number, most: number])[] = [
  ['Summon Ticket', pair(runeTicket, 1), 60, 5],
  ['Soul Essence', pair(soulEssence, 5), 50, 10],
  ['Lucky Coin', pair(luckyCoin, 1), 40, 5],
  ['Breakthrough Stone', pair(goods.breakthroughStone, 1), 80, 2],
  ['Refine Stone', pair(refineStone, 5), 25, 10],
  ['Dungeon Ticket', pair(dungeonTicket, 1), 30, 5],
  ['Enhancement Stone', pair(enhancementStone, 5), 15, 20],
  ['Bound Diamonds', pair(boundDiamonds, 20), 20, 20],
  ['Bound Gold', pair(boundGold, 500), 4, -1],
];
/**
 * Prices count Hearth Crystals, the exchange item among the constants above. The column for awards
 * takes a list, so the single pair is wrapped in one.
 */
export const returnOffers: readonly ReturnOfferRow[] = offers.map(([describe, thing, currPrice, buyNum], i) => ({
  id: `${i + 1}`,
  describe,
  awards: [thing],
  currPrice,
  buyNum,
}));
addRows<ReturnOfferRow>(DataFileName.HuiGuiActDHData, returnOffers);
