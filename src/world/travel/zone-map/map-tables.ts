import { DataFileName } from '../../../core/tables/data-file-name';
import type { MonsterRow } from '../../../core/tables/rows';
import { table } from '../../../core/tables/table';

/** A recommended hunting ground. */
export interface HuntingGroundRow {
  id: string;
  /** Map and cell of the hunting ground. */
  zuobiao: readonly [mapId: string, x: string, y: string];
  monsterID: string;
  /** 1: recommended for teams, or for the strongest ones. */
  isHard: number;
  isSHard: number;
}

export interface MapMonsterRow extends MonsterRow {
  lv: number;
  /** Name of the portrait in `images/monsterhead/`. */
  monsteHead: string;
  /** Levels of the gear that the monster drops. */
  dongtaiLevel: readonly number[];
}

type Cell = readonly [x: number, y: number];

/** Cells of the five strongholds and the three buffs on a battleground. */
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

export const huntingGroundTable = table<HuntingGroundRow>(DataFileName.TuiJianGuaJiData);
export const mapMonsterTable = table<MapMonsterRow>(DataFileName.MonsterData);
export const battlegroundTable = table<BattlegroundRow>(DataFileName.moxiZhanChangInfoData);
