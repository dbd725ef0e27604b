import { DataFileName } from '../../core/tables/data-file-name';
import type { ConstantRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

/** A raid that takes mercenaries: its key is the id of its map. */
export interface YongbingRow {
  id: string;
  mapName: string;
  /** The head of whoever waits at its end, in `images/monsterhead/`. */
  subPic: string;
  /** What the five must have together. */
  combatRequire: number;
  /** What it costs to register them, by money and amount. */
  loginGold: readonly (readonly [money: string, amount: string])[];
  /** The money with which others pay for them. */
  requireGold: readonly (readonly [money: string])[];
}
export const yongbingTable = table<YongbingRow>(DataFileName.YongbingData);

export const yongbingConstTable = table<ConstantRow>(DataFileName.YongbingCfgData);
