import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Items, by the number of the class that gets them. */
type Rewards = { readonly [list in `rewards${number}`]?: readonly string[] };

/** A heroic place to which players are called. */
export interface ExpeditionRow extends Rewards {
  mapId: string;
  bossIds: readonly string[];
  /** The levels for which it is recommended, both included. */
  tuijianLvs: readonly [lowest: number, highest: number];
}

export const expeditionTable = table<ExpeditionRow>(DataFileName.JiheyuanzhengTuijianData);
