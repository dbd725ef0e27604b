/*
 * Places the people of each map and registers them as NPC rows. `crowd` says who stands on a map
 * and in which order; the map's zone supplies the cell where players arrive, and the NPCs are
 * spread round it by `NPC_OFFSETS`, unless `FIXED_CELLS` names a cell for their id. Ids are
 * counted from the order in `crowd`, so that order ties a person to an id, an offset and perhaps a
 * fixed cell. The services are ids from `npc-functions.ts`, whose own rows are registered when it
 * is imported here.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { NpcRow } from '../../src/core/tables/rows.ts';
import type { Cell } from '../art/maps/grid.ts';
import { friendShopFunction, GUIDE, HIRING, KEYS, LEADING } from './npc-functions.ts';
import { addRows } from './tables.ts';
import { zones } from './zones.ts';

/**
 * Row of the NPC table with the columns that this module fills in besides those of `NpcRow`. Both
 * `resId` and `npcHead` come from the same figure in `crowd`, so a new figure needs a model as
 * well as a portrait.
 */
interface PersonRow extends NpcRow {
  /** Model in `spine/monster/`. */
  resId: string;
  /** Portrait in `images/npchead/`. */
  npcHead: string;
  /**
   * Words from the third column of `crowd`. Each person must have them, while the service after
   * them may be left out.
   */
  npcDialogue: string;
  /** Service that the NPC offers besides quests: the id of a row in `npc-functions.ts`. */
  npcFun: string;
}

/** NPCs on each map: name, race and class of the figure, text, and service. */
// biome-ignore format: a table, one row to a line
const crowd: Readonly<Record<string, readonly (readonly [name: string, figure: string, words: string, functions?: string])[]>> = {
  m1001: [
    ['Captain Hale', 'human_paladin', 'The gate closes at dusk. I have never yet closed it on anybody.'],
    ['Orla the Healer', 'human_priest', 'Sit. Tongue out. Good, you may stay alive.'],
    ['Brannoch the Smith', 'dwarf_warrior', 'If it squeaks, oil it. If it still squeaks, it is a mouse.', KEYS],
    ['Old Quillon', 'sylvan_mage', 'When I was young, this marsh was a lake. When the lake was young, it was a rumour.', GUIDE],
  ],
  m1002: [
    ['Tobin the Ferryman', 'human_hunter', 'The river moved away years ago. I gave it my address.'],
    ['Mirelle of the Mill', 'human_priest', 'Flour gets everywhere. Last night I dreamed in white.'],
    ['Pip Sprocket', 'tinker_rogue', "Don't touch that. Or that. Above all, not that."],
  ],
  m1003: [
    ['Warden Isolde', 'sylvan_hunter', 'Walk softly. Oaks are light sleepers.', friendShopFunction(10011)],
    ['Fennick the Woodcutter', 'dwarf_hunter', 'I always ask the tree first. That is why I am so slow.'],
    ['Sister Maeve', 'human_priest', 'I light a candle for everybody who gets lost. It was a bright winter.'],
  ],
  m1004: [
    ['Sahir the Trader', 'human_rogue', 'Everything has a price. Mine is a good story.'],
    ['Harbourmaster Brine', 'dwarf_paladin', 'Twelve ships went out and eleven came back. I keep the lamp lit.'],
    ['Netta Netmender', 'human_hunter', 'A net is nothing but holes, held together by patience.'],
    ['Captain Rook', 'tinker_warrior', 'My ship floats. I never promised more than that.', HIRING],
    ['Ollo the Cook', 'dwarf_priest', "The fish isn't burnt. That is how they eat it in the south."],
  ],
  m1005: [
    ['Tansy of the Orchard', 'sylvan_priest', 'Take an apple. Leave the worm where it is, it works here.', friendShopFunction(10012)],
    ['Hodge the Beekeeper', 'human_hunter', 'The bees know that you are here. They told me yesterday.'],
    ['Granny Pippin', 'tinker_priest', 'So thin, dear! Nobody outruns an ogre on an empty stomach.'],
  ],
  m1006: [
    ['Grizel the Herbalist', 'dwarf_priest', 'This herb cures a cough. That one cures curiosity.'],
    ['Corby the Watchman', 'human_warrior', 'All night I saw nothing. I think it saw me, too.', LEADING],
    ['Dunn Peatcutter', 'dwarf_hunter', 'The moor gives everything back in the end. Mostly boots.'],
  ],
  m1007: [
    ['Hild Snowshoe', 'dwarf_hunter', 'We have forty words for snow. Most of them are rude.', friendShopFunction(10013)],
    ['Brother Anselm', 'human_priest', 'The bell rings by itself when a storm is near. I only make the tea.'],
    ['Varr the Guide', 'sylvan_rogue', 'Step where I step. Should I vanish, step somewhere else.'],
    ['Tilly Frostwick', 'tinker_mage', 'My lantern burns cold. It is wonderful for butter.', friendShopFunction(10014)],
  ],
  m1008: [
    ['Zahra of the Wells', 'human_priest', "Drink first. Names can wait, thirst can't.", friendShopFunction(10015)],
    ['Old Camber', 'stonehorn_warrior', 'I sat down for a moment. That was thirty summers ago.'],
    ['Tahl Emberhand', 'ashborn_mage', 'You may shake my hand. It is only a little on fire.'],
  ],
  m1009: [
    ['Illo Reedreader', 'fenfolk_mage', 'The reeds say that it will rain. They always say that, and they are always right.'],
    ['Marsh Mother Oon', 'fenfolk_priest', 'Whatever sinks in my marsh is well looked after.'],
    ['Bertram the Lost', 'human_paladin', 'North is that way. At least it was at breakfast.'],
  ],
  m1010: [
    ['Cinder Vey', 'ashborn_warrior', 'Warm feet are free here. Everything else costs extra.'],
    ['Professor Fizzle', 'tinker_mage', 'That explosion was planned! I planned it straight afterwards.'],
    ['Orrin Ashwalker', 'ashborn_priest', 'Ash remembers every footstep. Make yours worth it.'],
  ],
  m1011: [
    ['Runa Icewright', 'dwarf_mage', 'I only build with ice. By the time people complain, the house is gone.'],
    ['Marshal Thorne', 'human_warrior', 'Good manners end at the edge of this camp. Keep your shield up.'],
    ['Keth the Scout', 'fenfolk_hunter', 'I was never here. Pleased to meet you.'],
  ],
  m1012: [
    ['Stargazer Lune', 'sylvan_mage', 'That star has fallen twice. It must like us.'],
    ['Bram Skyhammer', 'dwarf_paladin', 'I forge what falls from the sky. Deliveries are irregular.'],
    ['Sia of the Last Camp', 'ashborn_priest', 'Behind me the maps end. Have some soup.'],
    ['Horn Elder Muro', 'stonehorn_mage', 'A horn is blown once, and listened to for a hundred years.'],
  ],
  m1101: [['Wenna', 'sylvan_priest', 'I only water the flowers on this side of the mirrors.']],
  m2101: [['Shu', 'fenfolk_priest', 'I only water the flowers on this side of the mirrors.']],
  m2001: [
    ['Chieftain Garra', 'stonehorn_warrior', 'Stand where I can see you. Good. Now stand there proudly.'],
    ['Sefa Smokeweaver', 'ashborn_priest', 'The smoke says that you are hungry. So does your stomach.'],
    ['Moki the Drummer', 'stonehorn_rogue', 'Dum. Dum. Wait for it. Dum!', KEYS],
    ['Ilu Mudfoot', 'fenfolk_hunter', 'Mud keeps a footprint longer than most people keep a secret.', GUIDE],
  ],
  m2002: [
    ['Windrider Asa', 'stonehorn_hunter', 'The wind and I have an agreement: it decides.'],
    ['Kolo the Herdsman', 'stonehorn_priest', 'I have forty goats, or forty-one. One of them is good at hiding.'],
    ['Ember Nan', 'ashborn_mage', 'Come closer, child. Not that close, you will singe.'],
  ],
  m2003: [
    ['Drummaster Tuk', 'stonehorn_paladin', 'The rock answers every beat. It keeps time better than my pupils.', friendShopFunction(10013)],
    ['Rill of the Gorge', 'fenfolk_priest', 'Shout your name into the gorge. It comes back wiser.'],
    ['Sootfinger Bo', 'ashborn_rogue', "Those aren't my fingerprints on your door. Mine are on the window."],
  ],
  m2004: [
    ['Ama Kelpbinder', 'fenfolk_mage', 'Kelp holds anything, if you keep it wet and say please.', friendShopFunction(10012)],
    ['Pearl Diver Nuo', 'fenfolk_rogue', 'I can hold my breath for as long as you can hold your tongue.'],
    ['Old Barnacle', 'stonehorn_warrior', 'I only wanted to rest on this rock. Then things grew on me.', HIRING],
  ],
  m2005: [
    ['Sunpriest Ohr', 'ashborn_priest', 'The sun sees everything. It is too polite to mention it.', friendShopFunction(10011)],
    ['Djenna the Tracker', 'ashborn_hunter', 'You came from the west, you limp a little, and you had fish.', LEADING],
    ['Bao of the Caravan', 'stonehorn_rogue', 'We leave at dawn. We have been leaving at dawn for a week.', friendShopFunction(10014)],
  ],
  m2006: [
    ['Glimmer Tam', 'fenfolk_hunter', 'When the mushrooms hum, hum along. It calms them.'],
    ['Deepwarden Uro', 'stonehorn_paladin', 'It is always night down here. I sleep very well.'],
    ['Whisper Jin', 'ashborn_mage', 'Speak up. One of us has to.'],
  ],
};

/** Cells of NPCs round the camp, relative to the cell where players arrive. */
const NPC_OFFSETS = [
  [4, 0],
  [-4, 1],
  [5, 3],
  [-2, 4],
  [2, 5],
] as const;

/**
 * Cells of NPCs who need a position of their own. In the first zones no monster may be in reach of players who talk to
 * NPCs, or they begin to hunt.
 */
const FIXED_CELLS: Partial<Record<string, Cell>> = {
  // First NPCs that new players see.
  N1001001: { x: 20, y: 15 },
  N2001001: { x: 20, y: 15 },
  N1001003: { x: 20, y: 20 },
  N2001003: { x: 20, y: 20 },
  // NPCs in the garden, in front of no mirror. Players who talk to them stand before the chest, where no buttons hide
  // them.
  N1101001: { x: 21, y: 18 },
  N2101001: { x: 21, y: 18 },
};

/**
 * Goes through the zones, not through `crowd`: a zone without people adds no rows, and people
 * under a map id that no zone has are silently left out. `npcFun` falls back to an empty string,
 * so that the column is there for NPCs without a service, too. `npcs.test.ts` checks the finished
 * cells against the monsters' grounds, so run it after moving a zone's entry, an offset or a fixed
 * cell.
 */
export const npcs: readonly PersonRow[] = zones.flatMap(({ id: mapId, entry }) =>
  (crowd[mapId] ?? []).map(([name, figure, npcDialogue, npcFun = ''], i) => {
    // The map's number without its "m", then the place in the list, counted from 1 and padded to
    // three digits. Brannoch, third on m1001, becomes N1001003. Add new people at the end of a
    // map's list: somebody put in before Brannoch would push him to N1001004, and the newcomer
    // would take over his id and with it his fixed cell. Whatever else refers to an NPC by id
    // would then mean another person.
    const id = `N${mapId.slice(1)}${String(i + 1).padStart(3, '0')}`;
    // There are five offsets, and m1004 uses them all. A sixth person on a map would get
    // `undefined` here, and taking it apart throws while the module loads. This happens even if
    // the person has a fixed cell, because the offset is read first. So a larger crowd needs more
    // entries in `NPC_OFFSETS`.
    const [dx, dy] = NPC_OFFSETS[i]!;
    // A fixed cell is absolute and replaces the sum of entry and offset as a whole. On m1001 the
    // first and third NPC stand at (20, 15) and (20, 20) wherever the entry is, while the second
    // stands 4 cells to the left of the entry and 1 further along y. If the entry moves, the
    // second follows and the fixed ones stay, so check that they don't end up on the same cell:
    // nothing here prevents it.
    const { x, y } = FIXED_CELLS[id] ?? { x: entry.x + dx, y: entry.y + dy };
    // The figure is used twice: `human_paladin` gives the model `npc_human_paladin` and the
    // portrait `human_paladin`. The prefix is added here, so `crowd` must hold the bare name.
    return { id, name, mapId, initX: x, initY: y, resId: `npc_${figure}`, npcHead: figure, npcDialogue, npcFun };
  }),
);
// Registers the same array that is exported, so the table and the importers of `npcs` start from
// the same rows.
addRows<PersonRow>(DataFileName.Npc, npcs);
