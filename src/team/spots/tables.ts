import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Hunting spot, and the strength that it requires. Each spot requires more than the one before. */
export interface HuntRow {
  /** Number of the spot. */
  id: string;
  monsterId: string;
  /** Map id and cell. */
  zuobiao: readonly [mapId: string, x: string, y: string];
  stamina: number;
  armor: number;
}

/** Hunting spots. Each faction has its own rows. */
export const huntTable = table<HuntRow>(DataFileName.TuijianGuajiMonster);
