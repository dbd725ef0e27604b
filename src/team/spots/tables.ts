import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** A place to hunt, with what it asks of whoever goes there. Each asks for more than the one before. */
export interface HuntRow {
  /** A number. */
  id: string;
  monsterId: string;
  /** The map and the cell. */
  zuobiao: readonly [mapId: string, x: string, y: string];
  stamina: number;
  armor: number;
}

/** The player's faction has rows of its own. */
export const huntTable = table<HuntRow>(DataFileName.TuijianGuajiMonster);
