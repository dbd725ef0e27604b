import { DataFileName } from '../../../core/tables/data-file-name';
import type { MonsterRow } from '../../../core/tables/rows';
import { table } from '../../../core/tables/table';

/** Where it is worth staying for a while to hunt. */
export interface SpotRow {
  id: string;
  /** The map and the cell. */
  zuobiao: readonly [mapId: string, x: string, y: string];
  monsterID: string;
  /** For groups, or for the strongest of them. */
  isHard: number;
  isSHard: number;
}

export interface PreyRow extends MonsterRow {
  lv: number;
  /** Its picture in `images/monsterhead/`. */
  monsteHead: string;
  /** Levels of the gear that it leaves behind. */
  dongtaiLevel: readonly number[];
}

type Cell = readonly [x: number, y: number];

/** The cells of the five strongholds. */
export interface BattlegroundRow {
  id: string;
  blueFarmFlag: Cell;
  redFarmFlag: Cell;
  loggingFlag: Cell;
  smithyFlag: Cell;
  mineFlag: Cell;
  rageBuff: Cell;
  healBuff: Cell;
  speedBuff: Cell;
}

export const spotTable = table<SpotRow>(DataFileName.TuiJianGuaJiData);
export const preyTable = table<PreyRow>(DataFileName.MonsterData);
export const battlegroundTable = table<BattlegroundRow>(DataFileName.moxiZhanChangInfoData);
