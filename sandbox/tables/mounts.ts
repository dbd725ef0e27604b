import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { MountRow } from '../../src/world/riding/mount-table.ts';
import { addRows } from './tables.ts';

/** The rider sits behind the neck, so part of the mount is drawn over him. */
const saddle = [
  ['player', 'root/body/seat'],
  ['mount', 'root/body'],
] as const;

addRows<MountRow>(DataFileName.MountSystemData, [
  { id: '1001', resId: 'river_unicorn', isRide: 1, sockets: saddle },
  { id: '1002', resId: 'amber_unicorn', isRide: 1, sockets: saddle },
  { id: '1003', resId: 'meadow_unicorn', isRide: 1, sockets: saddle },
  { id: '1004', resId: 'glass_unicorn', isRide: 0, sockets: saddle },
]);
