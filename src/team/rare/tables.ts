import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { CreatureRow } from '../../world/things/tables';
import type { MapMonsterRow } from '../../world/travel/zone-map/map-tables';

/** Place where a rare boss appears. Each faction has its own rows. */
export interface SpawnRow {
  /** Id of the row, the same as that of the monster. */
  id: string;
  /** Position in the list. Monsters that are always present have none. */
  index: number;
  mapId: string;
  x: number;
  y: number;
  /** Recommended level. */
  openLv: number;
  /** Id by which AFK hunting knows the monster. */
  monConfig: string;
  /** 1: the boss is hidden from players. */
  ignore: number;
}

/** Price for waking a boss: the currency, and the price for each time on the same day. */
export interface WakePriceRow {
  id: string;
  cost: readonly [money: readonly number[], prices: readonly number[]];
}

/** Monster row of a rare boss. */
export type RareRow = MapMonsterRow & CreatureRow;

export const spawnTable = table<SpawnRow>(DataFileName.MonsterPointData);
export const rareTable = table<RareRow>(DataFileName.MonsterData);
export const wakePriceTable = table<WakePriceRow>(DataFileName.xiyoushuaxinData);
