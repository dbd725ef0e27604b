/*
 * Fills the crafting table and its help text when the module loads. Recipes are written as short
 * tuples in three lists, one for each tab; they are then flattened into rows that take their tab
 * number from the position of the list. The same rows are exported and registered, so code that
 * imports them sees what the table was given.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { RecipeRow } from '../../src/items/crafting/tables.ts';
import { goods } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/**
 * `most` ends up as synthesisCeiling. Everything after it is a material with its count, so a
 * recipe can have any number of them.
 */
type Recipe = readonly [tempId: string, most: number, ...materials: readonly [tempId: string, count: number][]];

/**
 * Some of these goods are results as well as materials. One refineStone takes 4 of I0030040, which
 * comes to 8 ore and 4 × 8 + 45 = 77 starDust from scratch.
 */
const { starDust, boundGold, refineStone, luckyCoin, runeTicket, lesson } = goods;
/**
 * Names and ids are matched by position, so a new material has to go into both lists at the same
 * place.
 */
const [silverleaf, hide, silk, moonShard, ore] = ['I0030001', 'I0030002', 'I0030003', 'I0030004', 'I0030005'];

/** Recipes in three tabs: collections, materials, others. Their materials come from hunting, gathering and old gear. */
// biome-ignore format: a table, one row to a line
const tabs: readonly (readonly Recipe[])[] = [
  [
    ['I0020032', 20, [ore, 4], [starDust, 12]],
    ['I0020036', 5, [moonShard, 1], [silk, 2], [ore, 2], [starDust, 20]],
    ['I0020031', 20, [hide, 3], [silk, 1], [boundGold, 350]],
    ['I0020033', 5, [ore, 12], [hide, 6], [moonShard, 2], [starDust, 150]],
    ['I0020034', 10, [ore, 20], [hide, 12], ['I0020032', 3], [starDust, 260]],
    ['I0020035', 1, [ore, 16], [silk, 8], [moonShard, 4], [refineStone, 3], [starDust, 240], [boundGold, 2500]],
  ],
  [
    ['I0030040', 100, [ore, 2], [starDust, 8]],
    [refineStone, 50, ['I0030040', 4], [starDust, 45]],
    [moonShard, 20, [silverleaf, 6], [starDust, 30]],
    [luckyCoin, 10, [moonShard, 2], [starDust, 80], [boundGold, 1500]],
    ['I0030050', 50, [moonShard, 1], [ore, 3], [starDust, 25]],
    ['I0030051', 50, ['I0030050', 2], [refineStone, 1], [starDust, 60]],
    [lesson, 50, [hide, 1], [silverleaf, 1], [boundGold, 40]],
  ],
  [
    ['I0020003', 10, [moonShard, 3], [starDust, 40]],
    ['I0020004', 10, ['I0020003', 3], [silk, 4], [starDust, 60]],
    [runeTicket, 10, [moonShard, 2], [silk, 2], [starDust, 30]],
    ['I0020002', 5, ['I0020004', 2], [moonShard, 4], [refineStone, 1], [starDust, 120]],
    ['I0020008', 5, ['I0020004', 2], [moonShard, 8], [refineStone, 3], [starDust, 240]],
    ['I0010001', 50, [silverleaf, 2], [boundGold, 20]],
    ['I0010011', 50, ['I0010001', 2], [silverleaf, 3], [starDust, 6]],
    ['I0010002', 50, [silverleaf, 2], [starDust, 3]],
    ['I0020012', 20, [silk, 1], [starDust, 5]],
    ['I0020030', 20, [silk, 3], [hide, 1], [starDust, 35]],
  ],
];

/**
 * Counts become strings here, while the ceiling stays a number. The first recipe turns into type
 * 1, ceiling 20 and the materials [ore, '4'] and [starDust, '12']. Moving a whole list changes the
 * type of all its recipes.
 */
export const recipes: readonly RecipeRow[] = tabs.flatMap((tab, i) =>
  tab.map(([tempId, synthesisCeiling, ...materials]) => ({
    tempId,
    type: i + 1,
    synthesisWupin: materials.map(([id, count]) => [id, `${count}`]),
    synthesisCeiling,
  })),
);

addRows<RecipeRow>(DataFileName.HechengData, recipes);

// Star Dust gets a hint of its own because recipes in all three tabs need it.
addHelpText('hecheng', 'Crafting', [
  'Choose a recipe, and how many to make. Each material shows how many you have, and how many you need.',
  'Locked items are never used up.',
  'Tap a material that you lack to see where to get it. You get Star Dust by dissolving gear.',
]);
