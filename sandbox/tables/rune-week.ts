import type { RuneGoodsRow, RuneTaskRow } from '../../src/commerce/events/runes/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { PackList } from '../../src/core/tables/packs.ts';
import type { SummonRuleRow } from '../../src/growth/runes/summon-tables.ts';
import { vocations } from './characters.ts';
import { addGoods, goods, MATERIAL } from './items.ts';
import { addPacks, DIAMONDS } from './packs.ts';
import { runes, vocationOf } from './runes.ts';
import { addRows } from './tables.ts';

type Pair = readonly [tempId: string, count: string];
const pair = (tempId: string, count: number): Pair => [tempId, `${count}`];

/** Id of the item that players get for each summon. */
export const RUNE_DUST = 'I0120016';
addGoods([
  [
    RUNE_DUST,
    3,
    'Rune Dust',
    'dust',
    {
      ...MATERIAL,
      desc: 'Trade it for rewards in the Rune Exchange. It still hums, but it has forgotten the words.',
      ways: [['Rune Summon', 'open', 'FuwenCallDlg']],
    },
  ],
]);
addRows<Omit<SummonRuleRow, 'key'> & { key: string }>(DataFileName.FuWenConstData, [
  { key: 'exchangeItem', value: RUNE_DUST },
]);

const classes = vocations.map((_, i) => i + 1);
/** Ids of a class's runes of one quality. Each rune belongs to another skill. */
const runesOf = (vocation: number, quality: number): string[] =>
  [...runes.values()].filter((row) => vocationOf(row) === vocation && row.quality === quality).map(({ id }) => id);
const runeOf = (vocation: number, quality: number, place: number): string => {
  const all = runesOf(vocation, quality);
  return all[(place * 3) % all.length]!;
};

/** Numbers of summons, with the quality of the rune and the amount of dust for each. */
const steps = [
  [5, 1, 5],
  [10, 2, 10],
  [20, 2, 15],
  [40, 3, 25],
  [60, 3, 40],
  [100, 4, 80],
] as const;
export const runeTasks: readonly RuneTaskRow[] = classes.flatMap((vocation) =>
  steps.map(([need, quality, dust], i) => ({
    id: `${vocation}0${i + 1}`,
    vocation,
    describe: `Summon ${need} runes`,
    finishConditionPars: [`${need}`],
    awards: [pair(runeOf(vocation, quality, i), 1), pair(RUNE_DUST, dust)],
  })),
);

type Offer = readonly [thing: Pair, price: number, ever: number, aWeek: number];
const offersOf = (vocation: number): readonly Offer[] => [
  [pair(runeOf(vocation, 4, 1), 1), 150, 3, 1],
  [pair(runeOf(vocation, 4, 2), 1), 200, 2, 0],
  [pair(runeOf(vocation, 3, 3), 1), 40, 0, 3],
  [pair(runeOf(vocation, 3, 4), 1), 40, 0, 3],
  [pair(runeOf(vocation, 2, 5), 1), 12, 0, 5],
  [pair(goods.runeTicket, 1), 15, 0, 10],
  [pair(goods.refineStone, 3), 8, 0, 10],
  [pair(goods.runeFragment, 20), 5, 0, 0],
];
export const runeGoods: readonly RuneGoodsRow[] = classes.flatMap((vocation) =>
  offersOf(vocation).map(([thing, currPrice, lifeMaxCount, WeekLimitMaxCount], i) => ({
    id: `${vocation}0${i + 1}`,
    vocation,
    index: i + 1,
    awards: [thing],
    currPrice,
    lifeMaxCount,
    WeekLimitMaxCount,
  })),
);

addRows<RuneTaskRow>(DataFileName.FuWenFuliData, runeTasks);
addRows<RuneGoodsRow>(DataFileName.FuWenDuihuanData, runeGoods);

const { runeTicket, runeFragment } = goods;
// biome-ignore format: a table, one row to a line
const packs: readonly (readonly [name: string, price: number, limit: number, ...things: Pair[]])[] = [
  ['Basic Rune Pack', 1, 5, pair(runeTicket, 3), pair(RUNE_DUST, 5)],
  ['A Second Opinion', 5, 3, pair(runeTicket, 10), pair(RUNE_DUST, 15), pair(runeFragment, 50)],
  ['Stones for Thought', 10, 2, pair(runeTicket, 20), pair(RUNE_DUST, 40), pair(runeFragment, 150)],
  ['The Whole Cellar', 30, 1, pair(runeTicket, 60), pair(RUNE_DUST, 150), pair(DIAMONDS, 1000)],
];
addPacks(
  packs.map(([name, price, limit, ...things], i) => ({
    id: `${201_301 + i}`,
    type: PackList.RUNES,
    name,
    price,
    limit: `${limit} a week`,
    goods: things,
  })),
);
