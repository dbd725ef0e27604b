import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { CreatureRow } from '../../world/things/tables';
import type { PreyRow } from '../../world/travel/zone-map/map-tables';

/** Where a rare boss wakes. The player's faction has rows of its own. */
export interface HauntRow {
  /** The same as that of his monster. */
  id: string;
  /** His place in lists. Monsters that are always there have none. */
  index: number;
  mapId: string;
  x: number;
  y: number;
  /** The level that is recommended. */
  openLv: number;
  /** The monster by which whoever hunts alone knows him. */
  monConfig: string;
  /** 1: nobody shall know of him. */
  ignore: number;
}

/** What waking him costs: the money, then how much each time on a day. */
export interface RevivalRow {
  id: string;
  cost: readonly [money: readonly number[], prices: readonly number[]];
}

/** His monster. */
export type RareRow = PreyRow & CreatureRow;

export const hauntTable = table<HauntRow>(DataFileName.MonsterPointData);
export const rareTable = table<RareRow>(DataFileName.MonsterData);
export const revivalTable = table<RevivalRow>(DataFileName.xiyoushuaxinData);
