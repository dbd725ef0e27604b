import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { NpcRow } from '../../src/core/tables/rows.ts';
import { addRows } from './tables.ts';
import { zones } from './zones.ts';

interface PersonRow extends NpcRow {
  /** The model in `spine/monster/`. */
  resId: string;
}

/** Who stands about on each map: a name, and the people and vocation that the figure shows. */
// biome-ignore format: a table, one map to a line or two
const people: Readonly<Record<string, readonly (readonly [name: string, figure: string])[]>> = {
  m1001: [['Captain Hale', 'human_paladin'], ['Orla the Healer', 'human_priest'], ['Brannoch the Smith', 'dwarf_warrior'],
    ['Old Quillon', 'sylvan_mage']],
  m1002: [['Tobin the Ferryman', 'human_hunter'], ['Mirelle of the Mill', 'human_priest'], ['Pip Sprocket', 'tinker_rogue']],
  m1003: [['Warden Isolde', 'sylvan_hunter'], ['Fennick the Woodcutter', 'dwarf_hunter'], ['Sister Maeve', 'human_priest']],
  m1004: [['Sahir the Trader', 'human_rogue'], ['Harbourmaster Brine', 'dwarf_paladin'], ['Netta Netmender', 'human_hunter'],
    ['Captain Rook', 'tinker_warrior'], ['Ollo the Cook', 'dwarf_priest']],
  m1005: [['Tansy of the Orchard', 'sylvan_priest'], ['Hodge the Beekeeper', 'human_hunter'], ['Granny Pippin', 'tinker_priest']],
  m1006: [['Grizel the Herbalist', 'dwarf_priest'], ['Corby the Watchman', 'human_warrior'], ['Dunn Peatcutter', 'dwarf_hunter']],
  m1007: [['Hild Snowshoe', 'dwarf_hunter'], ['Brother Anselm', 'human_priest'], ['Varr the Guide', 'sylvan_rogue'],
    ['Tilly Frostwick', 'tinker_mage']],
  m1008: [['Zahra of the Wells', 'human_priest'], ['Old Camber', 'stonehorn_warrior'], ['Tahl Emberhand', 'ashborn_mage']],
  m1009: [['Illo Reedreader', 'fenfolk_mage'], ['Marsh Mother Oon', 'fenfolk_priest'], ['Bertram the Lost', 'human_paladin']],
  m1010: [['Cinder Vey', 'ashborn_warrior'], ['Professor Fizzle', 'tinker_mage'], ['Orrin Ashwalker', 'ashborn_priest']],
  m1011: [['Runa Icewright', 'dwarf_mage'], ['Marshal Thorne', 'human_warrior'], ['Keth the Scout', 'fenfolk_hunter']],
  m1012: [['Stargazer Lune', 'sylvan_mage'], ['Bram Skyhammer', 'dwarf_paladin'], ['Sia of the Last Camp', 'ashborn_priest'],
    ['Horn Elder Muro', 'stonehorn_mage']],
  m2001: [['Chieftain Garra', 'stonehorn_warrior'], ['Sefa Smokeweaver', 'ashborn_priest'], ['Moki the Drummer', 'stonehorn_rogue'],
    ['Ilu Mudfoot', 'fenfolk_hunter']],
  m2002: [['Windrider Asa', 'stonehorn_hunter'], ['Kolo the Herdsman', 'stonehorn_priest'], ['Ember Nan', 'ashborn_mage']],
  m2003: [['Drummaster Tuk', 'stonehorn_paladin'], ['Rill of the Gorge', 'fenfolk_priest'], ['Sootfinger Bo', 'ashborn_rogue']],
  m2004: [['Ama Kelpbinder', 'fenfolk_mage'], ['Pearl Diver Nuo', 'fenfolk_rogue'], ['Old Barnacle', 'stonehorn_warrior']],
  m2005: [['Sunpriest Ohr', 'ashborn_priest'], ['Djenna the Tracker', 'ashborn_hunter'], ['Bao of the Caravan', 'stonehorn_rogue']],
  m2006: [['Glimmer Tam', 'fenfolk_hunter'], ['Deepwarden Uro', 'stonehorn_paladin'], ['Whisper Jin', 'ashborn_mage']],
};

/** Cells from where players arrive, round the camp. */
const SPOTS = [
  [4, 0],
  [-4, 1],
  [5, 3],
  [-2, 4],
  [2, 5],
] as const;

/** Every new player sees him first. */
const HALE = { initX: 20, initY: 15 };

addRows<PersonRow>(
  DataFileName.Npc,
  zones.flatMap(({ id: mapId, entry }) =>
    (people[mapId] ?? []).map(([name, figure], i) => {
      const id = `N${mapId.slice(1)}${String(i + 1).padStart(3, '0')}`;
      const [dx, dy] = SPOTS[i]!;
      const cell = id === 'N1001001' ? HALE : { initX: entry.x + dx, initY: entry.y + dy };
      return { id, name, mapId, ...cell, resId: `npc_${figure}` };
    }),
  ),
);
