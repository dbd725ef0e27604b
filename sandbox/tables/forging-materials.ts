/*
 * Adds the items that forging uses up, first those written out in a table, then one stone for each
 * attribute that can be tempered. The stones are built from `temperStones`, which `forging.ts`
 * reads too, so an attribute added there gets its item and its place in the forging tables
 * together.
 */
import { attributeNames } from './attributes.ts';
import { addGoods, itemSources, MATERIAL } from './items.ts';

/** Stone that tempers each attribute of adventure gear. */
export const temperStones = {
  baoJiVal: 'I0030080',
  jiSuVal: 'I0030081',
  quanNengVal: 'I0030082',
  shanDuoVal: 'I0030083',
  mingZhongVal: 'I0030084',
  zhaoJiaVal: 'I0030085',
} as const;
/**
 * Matched with `temperStones` by position: the first stone is fire, the sixth steel. A seventh
 * stone needs a seventh colour, or its icon would be called `stone_sphere_undefined`.
 */
const colours = ['fire', 'wind', 'shadow', 'leaf', 'gold', 'steel'];

// biome-ignore format: a table, one row to a line
addGoods([
  ['11003', 4, 'Origin Crystal', 'crystal0', { desc: 'Pays for purchases in the shop: each is worth 1 dollar.' }],
  ['I0020005', 3, 'Refine Stone', 'rune_stone', { ...MATERIAL, desc: 'Refines dungeon Gear at the smith.', ways: [itemSources.monsters, itemSources.vault, itemSources.workshop] }],
  ['I0020006', 3, 'Lucky Coin', 'leaf_coin1', { ...MATERIAL, desc: 'Resets what was refined. Smiths like to be asked twice.', ways: [itemSources.vault, itemSources.workshop] }],
  ['I0030030', 3, 'Soul Essence', 'soul_jade', { ...MATERIAL, desc: 'Raises the rank of adventure Gear. From Lv 60 on, your XP turns into it.', ways: [['Star Moths', 'monster', 'M100034']] }],
  ['I0030070', 4, 'Breakthrough Stone', 'flint_spark_fire', { ...MATERIAL, desc: 'Raises dungeon Gear beyond Lv 60.', ways: [itemSources.vault] }],
  ['I0030071', 4, 'Abyss Shard', 'shadow_shard', { ...MATERIAL, desc: 'Turns dungeon Gear into Abyss Gear. This shard fell upwards.', ways: [itemSources.vault] }],
]);
addGoods(
  Object.entries(temperStones).map(([id, tempId], i) => {
    // Each key of `temperStones` must also be a key of `attributeNames`. The `!` doesn't check
    // this, and a missing name would show up as "undefined" in the item's name and description.
    const name = attributeNames[id]!;
    const desc = `Tempers ${name} on adventure gear.`;
    return [
      tempId,
      3,
      `${name} Refinement Stone`,
      `stone_sphere_${colours[i]}`,
      { ...MATERIAL, desc, ways: [itemSources.oldGear] },
    ];
  }),
);
