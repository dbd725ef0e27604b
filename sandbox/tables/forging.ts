/*
 * Builds the tables with the prices and effects of all forging steps: rank, temper, breakthrough,
 * refine, reforge and transform. Gold prices are multiples of `HUNT_GOLD`, so changing that one
 * number scales them all. The rows are computed once on import, exported, and then added to the
 * data tables at the end, followed by the help texts. Several of these texts repeat numbers from
 * the rows and must change with them.
 */
import { COST_MONEY_TYPE, ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { baseStrengthAt, MAX_BREAKTHROUGHS } from '../../src/items/forging/steps.ts';
import type {
  AttributePoolRow,
  BreakthroughRow,
  RankRow,
  ReforgePriceRow,
  TemperRow,
  TemperStoneRow,
  TransformPriceRow,
} from '../../src/items/forging/tables.ts';
import { temperStones } from './forging-materials.ts';
import { basicAttributes, GearQuality } from './gear.ts';
import { type GearKind, gearKindByName } from './gear-kinds.ts';
import { stages } from './gear-stages.ts';
import { goods } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

const { EPIC, LEGEND, MYTHIC } = GearQuality;
const BOUND_GOLD = COST_MONEY_TYPE.MONEY_B;
/** Gold that ten monsters of the highest levels drop. All prices are based on it. */
const HUNT_GOLD = 600;

/**
 * Steps count from 1, not from 0: `makeRows(3, make)` calls `make` with 1, 2 and 3. Rows that need
 * a number from 0 on subtract 1 themselves.
 */
const makeRows = <Row>(count: number, make: (step: number) => Row): Row[] =>
  Array.from({ length: count }, (_, i) => make(i + 1));

// Rank, temper and breakthrough

/** For each `equipMainType` a kind of gear with all attributes of that type. */
const typical = { 1: 'Sword', 2: 'Shield', 3: 'Relic', 4: 'Greatsword' };

/** Amounts that a rank adds to the attributes. Ten ranks add a third of what an Epic piece has. */
function rankGains(kind: GearKind): number[] {
  // Ten ranks of a thirtieth each make the third. Rounding up gives small values somewhat more: 45
  // becomes 2 a rank, so 20 after ten ranks instead of 15. The main attributes come before the
  // specific ones, and only this order tells which gain belongs to which attribute.
  const { main, specific } = basicAttributes({ set: ItemIndex.bodyEquip2, lv: 60, quality: EPIC, kind });
  return [...main, ...specific].map(([, value]) => Math.ceil(value / 30));
}
/**
 * Computed once, because a rank adds the same at every level. All ten rank rows share these
 * arrays, so changing one in place would change it in every row.
 */
const gains = Object.entries(typical).map(([type, name]) => [
  `upgradeAttr_type${type}`,
  rankGains(gearKindByName(name)),
]);

/** Number of materials for a step: one more with every second step. */
const risingCount = (step: number): number => Math.ceil(step / 2);

/**
 * The count goes 1, 1, 2, 2 up to 5, 5. The first rank costs 1800 gold and 1 essence, the tenth
 * 9000 gold and 5 essence; all ten together take 54,000 gold and 30 essence.
 */
export const ranks: readonly RankRow[] = makeRows(10, (lv) => ({
  lv,
  upgradeCostBindMoney: 3 * HUNT_GOLD * risingCount(lv),
  upgradeCostspirit: risingCount(lv),
  ...Object.fromEntries(gains),
}));

/**
 * Same rhythm as the ranks, at two thirds of their gold: 1200 for the first step, 6000 for the
 * tenth. Each step adds the same 8, so only the price rises.
 */
export const tempers: readonly TemperRow[] = makeRows(10, (lv) => ({
  lv,
  refineCostBindMoney: 2 * HUNT_GOLD * risingCount(lv),
  refineCostStone: risingCount(lv),
  refineAddattr: [8, 8, 8, 8],
}));

/**
 * Gold and stones rise evenly with the step: the third breakthrough costs 9000 gold and 6 stones.
 */
export const breakthroughs: readonly BreakthroughRow[] = makeRows(MAX_BREAKTHROUGHS, (step) => ({
  id: `${step}`,
  money: 5 * HUNT_GOLD * step,
  item: [goods.breakthroughStone, `${2 * step}`],
}));

// Random attributes

const RATINGS = Object.keys(temperStones);

/** Highest value of each random attribute after refining, as a factor for the worth of the gear's level. */
export const refineRates: Readonly<Record<string, number>> = {
  attackStrenVal: 0.15,
  defenseVal: 0.5,
  hpVal: 2,
  ...Object.fromEntries(RATINGS.map((id) => [id, 0.75])),
};

/**
 * Arms, armour and jewels together cover the slots 0 to 15, each exactly once. Keep it so: a slot
 * in two groups would get two rows for the same attribute and stage, and a slot in none would get
 * no attributes.
 */
const arms = { name: 'arms', place: [0, 1] };
const armour = { name: 'armour', place: [2, 3, 5, 6, 7, 8, 9, 10, 11] };
const jewels = { name: 'jewels', place: [4, 12, 13, 14, 15] };

/** Returns the rows of an attribute, one for each stage. */
const attributePool = ({ name, place }: typeof arms, attrId: string, rate: number): AttributePoolRow[] =>
  stages.map(({ stage, itemLevel }) => ({
    id: `${attrId}_${name}_${stage}`,
    attrId,
    maxValue: Math.ceil(rate * baseStrengthAt(itemLevel[0]!)),
    place,
    lvs: itemLevel,
    haiwaipingbi: 0,
  }));

/**
 * Attack can't appear on armour, nor defence on arms; jewels can have everything in `refineRates`.
 * The maximum depends on the first item level of a stage: where `baseStrengthAt` gives 100, attack
 * goes up to 15, defence to 50, health to 200 and each rating to 75.
 */
export const refinePool: readonly AttributePoolRow[] = [
  ...['attackStrenVal', 'hpVal', ...RATINGS].flatMap((id) => attributePool(arms, id, refineRates[id]!)),
  ...['defenseVal', 'hpVal', ...RATINGS].flatMap((id) => attributePool(armour, id, refineRates[id]!)),
  ...Object.entries(refineRates).flatMap(([id, rate]) => attributePool(jewels, id, rate)),
];

/** Additional attributes of reforged gear. All of them are ratings, which tempering raises equally. */
export const reforgePool: readonly AttributePoolRow[] = RATINGS.flatMap((id) => [
  ...attributePool(arms, id, 2.4),
  ...attributePool(armour, id, 1.2),
  ...attributePool(jewels, id, 1.2),
]);

/**
 * `quality` is used as a number here, so prices follow from the values of `GearQuality`. For a
 * quality of 4, the first try costs 300 * 3 * 2 = 1800 gold and 3 stones, the tenth 9900 gold and
 * 12 stones. `chongzhuCount` is the number of tries made before, from 0 to 9.
 */
export const reforgePrices: readonly ReforgePriceRow[] = [EPIC, LEGEND, MYTHIC].flatMap((quality) =>
  makeRows(10, (step) => ({
    id: `${quality}_${step}`,
    quality,
    chongzhuCount: step - 1,
    chongzhuCost: [
      [`${BOUND_GOLD}`, `${(HUNT_GOLD / 2) * (quality - 1) * (step + 1)}`],
      [goods.refineStone, `${quality - 2 + step}`],
    ],
  })),
);

// Transform

/** Base price by gear slot. Weapons and shields are more expensive, above all those for the main hand. */
const transformBase = (place: number): number => [5 * HUNT_GOLD, 3 * HUNT_GOLD][place] ?? 2 * HUNT_GOLD;

/**
 * One row for each slot, `mohe_0` to `mohe_15`: 3000 gold for slot 0, 1800 for slot 1 and 1200 for
 * the others. `costBase` holds a list of currencies and a list of amounts, both as numbers, unlike
 * the pairs of texts in the reforge prices.
 */
export const transformPrices: readonly TransformPriceRow[] = makeRows(16, (step) => ({
  id: `mohe_${step - 1}`,
  costBase: [[BOUND_GOLD], [transformBase(step - 1)]],
}));

/** Stone that raises each rating. */
export const stonesForTemper: readonly TemperStoneRow[] = Object.entries(temperStones).map(([id, itemId]) => ({
  id,
  itemId,
}));

addRows<RankRow>(DataFileName.EquipsUpgradeData, ranks);
// Mind the table names: `EquipsRefineData` and `EquipsRefineCostData` belong to tempering. The
// rows for refining go into `JingzaoData`.
addRows<TemperRow>(DataFileName.EquipsRefineData, tempers);
addRows<TemperStoneRow>(DataFileName.EquipsRefineCostData, stonesForTemper);
addRows<BreakthroughRow>(DataFileName.EquipsTuPoCostData, breakthroughs);
addRows<AttributePoolRow>(DataFileName.JingzaoData, refinePool);
// Needs a table of its own: its ids are built like those of `refinePool`, so the ratings have the
// same ids in both pools.
addRows<AttributePoolRow>(DataFileName.EquipRandomData, reforgePool);
addRows<ReforgePriceRow>(DataFileName.chongZhuCostData, reforgePrices);
addRows<TransformPriceRow>(DataFileName.moHeZhuanHuaData, transformPrices);

addHelpText('jingzao', 'Refine', [
  'Refining rolls new stats for your dungeon Gear. Look at them first: nothing changes until you save.',
  'Locked stats stay. Each lock doubles the cost in <color=#2EEF15>Refine Stones</color>.',
  'Every try adds luck. When the meter is full, one stat turns <color=#FF5A75>red</color>, and the meter starts again.',
  'A reset gives all Refine Stones back. So does dissolving Gear with three red stats.',
]);

addHelpText('jicheng', 'Heritage', [
  'Swaps refined stats, luck and spent stones between two pieces of the same type, quality and stage.',
  'Nothing is lost: you can swap them back for the same price.',
]);

// "Up to the tenth" stands for the ten price rows of each quality.
addHelpText('chongzhu', 'Reforge', [
  'Reforging replaces the extra stats of Gear that is Epic or better. Nothing changes until you save.',
  'Each try makes the next one more expensive, up to the tenth. Two-handed weapons cost twice as much.',
  'Tempered Gear can’t be reforged.',
]);

addHelpText('shengjie', 'Rank Up', [
  'Each of ten ranks raises the main stats of adventure Gear of Lv 60.',
  'Each rank costs <color=#2EEF15>Soul Essence</color>. From Lv 60 on, your XP turns into Soul Essence.',
  'Dissolving the gear gives all Soul Essence back.',
]);

addHelpText('cuilian', 'Temper', [
  'You can temper adventure Gear of Lv 60 up to ten times. Each time raises its extra stats.',
  'The first two extra stats of the Gear decide which <color=#2EEF15>Refinement Stones</color> you need. You get the stones by dissolving Epic adventure Gear.',
  'Reforge before you temper: tempered Gear can’t be reforged. Dissolving gives all stones back.',
]);

// "Five times" is written out here, while the number of rows comes from `MAX_BREAKTHROUGHS`. The
// two must agree.
addHelpText('tupo', 'Breakthrough', [
  'A breakthrough raises the level of dungeon Gear beyond Lv 60, up to five times, and all stats with it. The Gear must be Epic or better.',
  'Dissolving the gear gives all <color=#2EEF15>Breakthrough Stones</color> back.',
]);

addHelpText('mohe_zhuanhua', 'Transform', [
  'The Abyss Box turns your best dungeon Gear into Abyss Gear, from Gear Lv 64 on. Its level stays, and every stat rises.',
  'You see the new Gear before you pay: what you see is what you get.',
  'You can’t change the Gear back. Few have asked.',
]);
