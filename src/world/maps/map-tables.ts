import { DataFileName } from '../../core/tables/data-file-name';
import type { MapRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

export interface ZoneRow extends MapRow {
  /** 1: the map isn't shown in lists of maps. */
  ignore: number;
  /** 1: auto-battle starts on arrival; -1: there are no fights on the map. */
  isAuto: number;
  /** Type of the map, such as a battleground. Most maps have none. */
  special: number;
  /** 1: players can attack each other outside the camp. */
  pvp?: number;
  /** 1: players can change their race here. */
  zhuanZhongZu: number;
  /** Cell where players arrive. */
  inPoints: readonly number[];
  /** Level from which the dungeon can be swept, and the price of that. */
  lvRequest?: number;
  deplete?: readonly (readonly [id: string, count: string])[];
}

/** A gate. It leads players who step on its cell to another map. */
export interface TransferRow {
  id: string;
  mapId: string;
  currX: number;
  currY: number;
  targetId: string;
  /** 1: the gate is invisible. */
  ignore: number;
}

export const zoneTable = table<ZoneRow>(DataFileName.MapConfig);
export const transferTable = table<TransferRow>(DataFileName.MapTransferData);
