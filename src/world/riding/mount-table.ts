import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

export interface MountRow {
  id: string;
  /** Its models in `spine/mounts/`, without their endings. */
  resId: string;
  /** 1: it carries its owner over the map. */
  isRide: number;
  /** What sits on it, and on which of its bones: the last name of the path. */
  sockets: readonly (readonly [name: string, bonePath: string])[];
}

export const mountTable = table<MountRow>(DataFileName.MountSystemData);

/** The mount, if somebody can ride it. */
export function findRideable(mountId: string): Readonly<MountRow> | undefined {
  const row = mountTable.get(mountId);
  return row?.isRide === 1 && row.sockets.length ? row : undefined;
}
