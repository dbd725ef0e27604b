import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

export interface MountRow {
  id: string;
  /** Name of the models in `spine/mounts/`, without their endings. */
  resId: string;
  /** 1: characters can ride the mount. */
  isRide: number;
  /** Models that sit on the mount, and the path of the bone to which each is attached. */
  sockets: readonly (readonly [name: string, bonePath: string])[];
}

export const mountTable = table<MountRow>(DataFileName.MountSystemData);

/** Row of a mount that can be ridden. `undefined` for all others. */
export function findRideable(mountId: string): Readonly<MountRow> | undefined {
  const row = mountTable.get(mountId);
  return row?.isRide === 1 && row.sockets.length ? row : undefined;
}
