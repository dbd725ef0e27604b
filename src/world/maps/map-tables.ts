import { DataFileName } from '../../core/tables/data-file-name';
import type { MapRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

export interface ZoneRow extends MapRow {
  /** 1: no list of maps shows it. */
  ignore: number;
  /** 1: fights begin by themselves on arrival; -1: there are none. */
  isAuto: number;
  /** What kind of place it is; most are just maps. */
  special: number;
  /** 1: outside of its camp players may strike each other. */
  pvp?: number;
  /** 1: who is there may become one of another people. */
  zhuanZhongZu: number;
  /** The cell where one arrives. */
  inPoints: readonly number[];
  /** From this level on it can be swept, for an amount of some currency. */
  lvRequest?: number;
  deplete?: readonly (readonly [id: string, count: string])[];
}

/** A gate: whoever steps on its cell comes to another map. */
export interface TransferRow {
  id: string;
  mapId: string;
  currX: number;
  currY: number;
  targetId: string;
  /** 1: it isn't shown. */
  ignore: number;
}

export const zoneTable = table<ZoneRow>(DataFileName.MapConfig);
export const transferTable = table<TransferRow>(DataFileName.MapTransferData);
