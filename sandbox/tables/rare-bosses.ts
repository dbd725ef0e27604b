import { factionOf } from '../../src/core/record/identity.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { SpawnRow, WakePriceRow } from '../../src/team/rare/tables.ts';
import type { Cell } from '../art/maps/grid.ts';
import { patches } from './gatherables.ts';
import { goods } from './items.ts';
import { type GroundRow, grounds, LORD, rowOf, type WildRow } from './monsters.ts';
import { addRows } from './tables.ts';
import { gates, type Zone, zones } from './zones.ts';

/** Levels by which a rare boss is above the weakest monsters of his map. He is three levels above the strongest. */
const LEVELS_ABOVE = 5;
/** Prices in bound diamonds for waking a rare boss: for the first, the second and the third time on a day. */
export const WAKE_PRICES = [20, 50, 100] as const;

/** Rare boss of each map: his name, his model, and his cell if the most remote one is too narrow for a fight. */
const names: Readonly<Record<string, readonly [name: string, model: string, lair?: Cell]>> = {
  m1001: ['Grandmother Hop', 'great_sprout_granny'],
  m1002: ['The Wrong Clock', 'great_imp_cuckoo'],
  m1003: ['Root Uncle', 'great_sprout_rootbound'],
  m1005: ['Duke of Wasps', 'great_moth_duke'],
  m1006: ['Lantern Jack', 'great_ogre_jack'],
  m1007: ['The Second Winter', 'great_guard_icicle', { x: 8, y: 17 }],

  m2001: ['Dust Widow', 'great_bird_widow'],
  m2002: ['The Grass King', 'great_stag_grassking'],
  m2003: ['Drumbelly', 'great_ogre_drumbelly'],
  m2004: ['Tideglass', 'great_horned_tideglass'],
  m2005: ['Old Noon', 'great_imp_noon', { x: 8, y: 14 }],
  m2006: ['The Lamp Below', 'great_moth_deeplamp'],

  m1008: ['Sandgrinder', 'great_boar_grinder'],
  m1009: ['Aunt Mud', 'great_ogre_mudaunt'],
  m1010: ['Cinderhorn', 'great_horned_cinderhorn'],
  m1011: ['The Quiet Stag', 'great_stag_hushed'],
  m1012: ['What Fell Down', 'great_wolf_fallen'],
};

const EDGE = 8;
/** Cells that other things on the map need for themselves. */
const FREE_CELLS = { camp: 17, gate: 9, herd: 11, plants: 5 };

/** Finds the cell for a rare boss that is farthest from everything else. */
function findLair({ id, cols, rows, entry }: Zone): Cell {
  const isHere = ({ mapId }: { mapId: string }) => mapId === id;
  const others = [
    { ...entry, room: FREE_CELLS.camp },
    ...gates.filter(isHere).map(({ currX: x, currY: y }) => ({ x, y, room: FREE_CELLS.gate })),
    ...grounds.filter(isHere).map(({ x, y }) => ({ x, y, room: FREE_CELLS.herd })),
    ...patches.filter(isHere).map(({ x, y }) => ({ x, y, room: FREE_CELLS.plants })),
  ];
  const [width, height] = [cols - 2 * EDGE, rows - 2 * EDGE];
  const cells = Array.from({ length: width * height }, (_, i) => ({
    x: EDGE + (i % width),
    y: EDGE + Math.floor(i / width),
  }));
  const room = ({ x, y }: Cell) =>
    Math.min(...others.map((other) => Math.hypot(other.x - x, other.y - y) - other.room));
  const rooms = cells.map(room);
  return cells[rooms.indexOf(Math.max(...rooms))]!;
}

const stones = (lv: number): string => `${2 + Math.floor(lv / 10)}`;

export interface RareBoss {
  row: WildRow;
  haunt: SpawnRow & GroundRow;
  /** Faction in whose half of the world the boss lives. 0: both. */
  faction: number;
}

const zoneOf = (mapId: string): Zone => zones.find(({ id }) => id === mapId)!;
/**
 * Maps in the order of their bosses' levels, the highest first. The quick choice sends players to a boss whom they can
 * just beat.
 */
const ranks = Object.keys(names).toSorted((one, other) => zoneOf(other).lv - zoneOf(one).lv);

export const rareBosses: readonly RareBoss[] = Object.entries(names).map(([mapId, [name, model, lair]], i) => {
  const zone = zoneOf(mapId);
  const lv = zone.lv + LEVELS_ABOVE;
  const id = `M3${`${i + 1}`.padStart(5, '0')}`;
  const { x, y } = lair ?? findLair(zone);
  return {
    row: {
      ...rowOf(id, lv, name, model),
      mainType: LORD,
      dongtaiLevel: [],
      rewards: [
        [goods.refineStone, stones(lv)],
        [goods.luckyCoin, '2'],
        [goods.healthPotion, '5'],
      ],
    },
    haunt: { id, mapId, x, y, index: ranks.indexOf(mapId) + 1, openLv: lv, monConfig: id, ignore: 0 },
    faction: zone.lv >= 35 ? 0 : mapId.startsWith('m2') ? 2 : 1,
  };
});

/** Whether players of a race can reach a rare boss. */
export const isOpenTo = ({ faction }: RareBoss, race: number): boolean => !faction || faction === factionOf(race);

addRows<WildRow>(
  DataFileName.MonsterData,
  rareBosses.map(({ row }) => row),
);
for (const [i, name] of [DataFileName.MonsterPointData, DataFileName.MonsterPointDataBuLuo].entries())
  addRows<SpawnRow & GroundRow>(
    name,
    rareBosses.filter(({ faction }) => !faction || faction === i + 1).map(({ haunt }) => haunt),
  );
addRows<WakePriceRow>(
  DataFileName.xiyoushuaxinData,
  rareBosses.map(({ row: { id } }) => ({ id, cost: [[Number(goods.boundDiamonds)], WAKE_PRICES] })),
);
