/*
 * Derives all data of the heirlooms from the list `things`: their rows, the rows of their steps,
 * and the goods that unlock them. Ids come from the position in that list, and the three tables
 * refer to each other through them. The gifts in `heirloom-gifts.ts` build on the names and
 * qualities too, so a new heirloom needs its terms there.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { type HeirloomRow, type HeirloomStepRow, heirloomStepKey } from '../../src/growth/heirlooms/heirloom-rules.ts';
import { addGoods, itemSources, MATERIAL } from './items.ts';
import { addRows } from './tables.ts';

/**
 * Rows for each heirloom, the first of which is free. Ten heirlooms make 100 rows.
 */
const MAX_STEPS = 10;

// biome-ignore format: a table, one row to a line
const things: readonly (readonly [name: string, quality: number, iconId: string, ...magics: string[]])[] = [
  ['Mantle of the First', 5, 'gold_cloak', 'hpVal', 'defenseVal'],
  ["Grandmother's Ring", 4, 'ruby_ring2', 'hpVal', 'baoJiVal'],
  ['Oath Pendant', 4, 'sapphire_necklace', 'attackStrenVal', 'hpVal'],
  ['Old Boots', 2, 'boot3', 'hpVal', 'shanDuoVal'],
  ['Crown of Fernhollow', 5, 'royal_crown', 'attackStrenVal', 'defenseVal'],
  ['Hunting Bow', 3, 'bow4', 'attackStrenVal', 'mingZhongVal'],
  ['Winter Gloves', 3, 'ice_glove', 'hpVal', 'jiSuVal'],
  ['Star Staff', 5, 'shadow_staff3', 'attackStrenVal', 'baoJiVal'],
  ['Moon Blade', 6, 'moon_sword12', 'attackStrenVal', 'quanNengVal'],
  ["Captain's Belt", 3, 'belt2', 'hpVal', 'zhaoJiaVal'],
];

/** Amount of each attribute for one level of quality. */
const AMOUNTS: Readonly<Record<string, number>> = { hpVal: 15, defenseVal: 6, attackStrenVal: 2 };
/**
 * Amount for attributes that `AMOUNTS` doesn't list, such as 'jiSuVal'.
 */
const RATING = 2;

/**
 * Append new heirlooms at the end of `things`: an insertion would shift the ids of those behind
 * it. The first has the id '1' and the item 'I0055101', the tenth 'I0055110'.
 */
export const heirlooms: readonly HeirloomRow[] = things.map(([name, quality, iconId], i) => ({
  id: `${i + 1}`,
  name,
  quality,
  iconId,
  exp: 5 * quality,
  itemId: `I00551${`${i + 1}`.padStart(2, '0')}`,
}));
addRows<HeirloomRow>(DataFileName.chuanJiaBaoData, heirlooms);

/** Item that raises heirlooms. */
export const SILVER = 'I0055001';
const steps = things.flatMap(([, quality, , ...magics], i) =>
  Array.from({ length: MAX_STEPS }, (_, before): HeirloomStepRow => {
    // Grows by an eighth with each step, from 1 at the first to 2.125 at the tenth.
    const rate = 1 + before / 8;
    // Second step of the Mantle, with quality 5 and rate 1.125: 'hpVal' is 84.375, rounded to 84,
    // 'defenseVal' 33.75, rounded to 34, and the power 338. It costs 2 * 2 + 5 = 9 silver.
    return {
      key: heirloomStepKey(`${i + 1}`, before + 1),
      magics,
      magicsPars: magics.map((magic) => Math.round((AMOUNTS[magic] ?? RATING) * quality * rate)),
      playerLv: 10,
      costItem: before ? [SILVER, `${2 * (before + 1) + quality}`] : [],
      costCurrency: [],
      power: Math.round(60 * quality * rate),
    };
  }),
);
export const heirloomSteps: ReadonlyMap<string, HeirloomStepRow> = new Map(steps.map((row) => [row.key, row]));
addRows<HeirloomStepRow>(DataFileName.chuanJiaBaoUplvData, steps);

// The item of an heirloom ranks one quality below the heirloom itself: 5 for the Moon Blade, which
// has 6.
addGoods([
  [
    SILVER,
    3,
    'Family Silver',
    'silver_coin3',
    {
      ...MATERIAL,
      desc: 'Raises the level of heirlooms. Each time you polish one, you hear a story.',
      ways: [itemSources.bosses],
    },
  ],
  ...heirlooms.map(
    ({ itemId, name, quality, iconId }) =>
      [
        itemId,
        quality - 1,
        name,
        iconId,
        {
          mainType: 9,
          mainTypeName: 'Heirloom',
          canUse: 1,
          canBatch: 0,
          desc: 'Unlocks this heirloom for all your characters on this server.',
        },
      ] as const,
  ),
]);
