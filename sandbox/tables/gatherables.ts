import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { Cell } from '../art/maps/grid.ts';
import { addRows } from './tables.ts';
import { zones } from './zones.ts';

export interface GatherableRow {
  id: string;
  name: string;
  /** The model in `spine/monster/`. */
  resId: string;
  /** 502 is a flag, whose name is always shown. */
  mainType: number;
  /** What whoever gathers it gets. */
  itemId: string;
}

const COMMON = 501;
const FLAG = 502;

/** They grow by turns on the maps. */
const growing: readonly GatherableRow[] = [
  { id: 'Cj100001', name: 'Silverleaf', resId: 'herb_silverleaf', mainType: COMMON, itemId: 'I0030001' },
  { id: 'Cj100002', name: 'Copper vein', resId: 'ore_copper', mainType: COMMON, itemId: 'I0030005' },
  { id: 'Cj100003', name: 'Moon crystal', resId: 'crystal_moon', mainType: COMMON, itemId: 'I0030004' },
  { id: 'Cj100004', name: 'Redcap', resId: 'mushroom_redcap', mainType: COMMON, itemId: 'I0030006' },
  { id: 'Cj100005', name: 'Forgotten chest', resId: 'chest_forgotten', mainType: COMMON, itemId: 'I0020006' },
];

/** Where something grows, and what. */
interface Patch extends Cell {
  mapId: string;
  plant: GatherableRow;
}

export const patches: readonly Patch[] = zones
  .filter(({ id }) => id.startsWith('m'))
  .map(({ id: mapId, entry }, i) => ({ mapId, plant: growing[i % growing.length]!, x: entry.x + 3, y: entry.y + 8 }));

addRows<GatherableRow>(DataFileName.CollectData, [
  ...growing,
  { id: 'Cj200001', name: 'White flag', resId: 'qizi_bai', mainType: FLAG, itemId: '' },
  { id: 'Cj200002', name: 'Red flag', resId: 'qizi_hong', mainType: FLAG, itemId: '' },
  { id: 'Cj200003', name: 'Blue flag', resId: 'qizi_lan', mainType: FLAG, itemId: '' },
]);
