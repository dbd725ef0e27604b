import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { addRows } from './tables.ts';

interface GatherableRow {
  id: string;
  name: string;
  /** The model in `spine/monster/`. */
  resId: string;
  /** 502 is a flag, whose name is always shown. */
  mainType: number;
}

const COMMON = 501;
const FLAG = 502;

/** They grow by turns on the maps. */
export const growing: readonly GatherableRow[] = [
  { id: 'Cj100001', name: 'Silverleaf', resId: 'herb_silverleaf', mainType: COMMON },
  { id: 'Cj100002', name: 'Copper vein', resId: 'ore_copper', mainType: COMMON },
  { id: 'Cj100003', name: 'Moon crystal', resId: 'crystal_moon', mainType: COMMON },
  { id: 'Cj100004', name: 'Redcap', resId: 'mushroom_redcap', mainType: COMMON },
  { id: 'Cj100005', name: 'Forgotten chest', resId: 'chest_forgotten', mainType: COMMON },
];

addRows<GatherableRow>(DataFileName.CollectData, [
  ...growing,
  { id: 'Cj200001', name: 'White flag', resId: 'qizi_bai', mainType: FLAG },
  { id: 'Cj200002', name: 'Red flag', resId: 'qizi_hong', mainType: FLAG },
  { id: 'Cj200003', name: 'Blue flag', resId: 'qizi_lan', mainType: FLAG },
]);
