import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { MountRow } from '../../world/riding/mount-table';
import type { UpgradeStepRow } from '../steps';

/** Values of `source`: where a mount comes from. */
export const MountSource = { dungeon: 1, store: 2, legend: 3, event: 4 } as const;

/** Details of a mount, besides what the world shows of it. */
export interface MountSystemRow extends MountRow {
  /** Item that unlocks the mount. */
  tempId: string;
  zuoQiName: string;
  zuoQiDescribe: string;
  /** How to get the mount, in words. */
  huoQuDesc: string;
  zuoQiAttrs: readonly string[];
  zuoQiAttrsPars: readonly number[];
  highAttr: readonly string[];
  highAttrPars: readonly number[];
  specialAttrShow: readonly string[];
  specialAttrParsShow: readonly number[];
  /** Currency and amount that the player gets for the same mount again. */
  zuoQiRepGet: readonly number[];
  source: number;
  /** Pack that contains the mount; 0: none. */
  giftId: number;
  /** Price of the pack, such as "14.99". */
  price: string;
  /** Other items in the pack. */
  rewards: readonly (readonly [tempId: string, count: string])[];
  /** Height by which the mount lifts the name plate of its rider. */
  plateHeight: number;
}

export const mountSystemTable = table<MountSystemRow>(DataFileName.MountSystemData);

/** Level of the stable. */
export interface StableRow extends UpgradeStepRow {
  lv: number;
}

export const stableTable = table<StableRow>(DataFileName.maJiuLvData);
