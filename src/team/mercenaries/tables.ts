import { DataFileName } from '../../core/tables/data-file-name';
import type { ConstantRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

/** Raid for which mercenary teams can be registered. `id`: id of its map. */
export interface YongbingRow {
  id: string;
  mapName: string;
  /** Portrait of the last boss, in `images/monsterhead/`. */
  subPic: string;
  /** Power that the five members need together. */
  combatRequire: number;
  /** Fee for registering a team, by currency and amount. */
  loginGold: readonly (readonly [money: string, amount: string])[];
  /** Currencies in which other players pay for the team. */
  requireGold: readonly (readonly [money: string])[];
}
export const yongbingTable = table<YongbingRow>(DataFileName.YongbingData);

export const yongbingConstTable = table<ConstantRow>(DataFileName.YongbingCfgData);
