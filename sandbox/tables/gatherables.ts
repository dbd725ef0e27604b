import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { isGarden } from '../../src/team/realm/garden.ts';
import type { Cell } from '../art/maps/grid.ts';
import { addGoods, itemSources, MATERIAL } from './items.ts';
import { addRows } from './tables.ts';
import { zones } from './zones.ts';

export interface GatherableRow {
  id: string;
  name: string;
  /** Model in `spine/monster/`. */
  resId: string;
  /** Type of the object. 502 is a flag, whose name is always shown. */
  mainType: number;
  /** Id of the item that players get. */
  itemId: string;
}

const COMMON = 501;
const FLAG = 502;

/** Plants and ores, which take turns on the maps. */
const growing: readonly GatherableRow[] = [
  { id: 'Cj100001', name: 'Silverleaf', resId: 'herb_silverleaf', mainType: COMMON, itemId: 'I0030001' },
  { id: 'Cj100002', name: 'Copper vein', resId: 'ore_copper', mainType: COMMON, itemId: 'I0030005' },
  { id: 'Cj100003', name: 'Moon crystal', resId: 'crystal_moon', mainType: COMMON, itemId: 'I0030004' },
  { id: 'Cj100004', name: 'Redcap', resId: 'mushroom_redcap', mainType: COMMON, itemId: 'I0030006' },
  { id: 'Cj100005', name: 'Forgotten chest', resId: 'chest_forgotten', mainType: COMMON, itemId: 'I0020006' },
];

/** Chests that dungeon bosses leave: one for all players who have defeated the boss, and one for each player. */
export const bossChests = {
  shared: { id: 'Cj50050101', name: 'Chest', resId: 'chest_boss', mainType: COMMON, itemId: '' },
  own: { id: 'Cj50050102', name: 'Boss chest', resId: 'treasure_boss', mainType: COMMON, itemId: '' },
} satisfies Readonly<Record<string, GatherableRow>>;

/** Cell on which a plant or an ore grows. */
interface Patch extends Cell {
  mapId: string;
  plant: GatherableRow;
}

export const patches: readonly Patch[] = zones
  .filter(({ id }) => id.startsWith('m') && !isGarden(id))
  .map(({ id: mapId, entry }, i) => ({ mapId, plant: growing[i % growing.length]!, x: entry.x + 3, y: entry.y + 8 }));

addRows<GatherableRow>(DataFileName.CollectData, [
  ...growing,
  ...Object.values(bossChests),
  { id: 'Cj200001', name: 'White flag', resId: 'qizi_bai', mainType: FLAG, itemId: '' },
  { id: 'Cj200002', name: 'Red flag', resId: 'qizi_hong', mainType: FLAG, itemId: '' },
  { id: 'Cj200003', name: 'Blue flag', resId: 'qizi_lan', mainType: FLAG, itemId: '' },
]);

/** Columns for a material. Each kind of monster drops only one material. */
const materialColumns = (who: string, ...way: string[]) => ({
  ...MATERIAL,
  desc: `For crafting. ${who} always need it.`,
  ways: [way],
});
// biome-ignore format: a table, one row to a line
addGoods([
  ['I0030001', 0, 'Silverleaf', 'leaf', materialColumns('Healers', 'Cog Moths', 'monster', 'M100004')],
  ['I0030002', 0, 'Thick Hide', 'leather_hide', materialColumns('Tanners', 'Meadow Wolves', 'monster', 'M100005')],
  ['I0030003', 1, 'Dusk Silk', 'silk_thread', materialColumns('Tailors', 'Rust Imps', 'monster', 'M100006')],
  ['I0030004', 2, 'Moon Shard', 'moon_crystal1', { ...MATERIAL, desc: 'For crafting. Holds the light of one night.', name1: 'Moonshard', ways: [itemSources.vault, itemSources.workshop] }],
  ['I0030005', 0, 'Copper Ore', 'ore', materialColumns('Smiths', 'Brook Boars', 'monster', 'M100003')],
  ['I0030006', 0, 'Redcap', 'mushroom', { ...MATERIAL, desc: 'Envoys like it as a gift. Cooks always need it.' }],
]);
