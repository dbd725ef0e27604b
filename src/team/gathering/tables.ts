import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Ids of reward items, by the number of the class that gets them. */
type Rewards = { readonly [list in `rewards${number}`]?: readonly string[] };

/** Heroic dungeon that is part of the event. */
export interface ExpeditionRow extends Rewards {
  mapId: string;
  bossIds: readonly string[];
  /** Range of levels for which the dungeon is recommended. */
  tuijianLvs: readonly [lowest: number, highest: number];
}

export const expeditionTable = table<ExpeditionRow>(DataFileName.JiheyuanzhengTuijianData);
