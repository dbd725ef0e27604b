import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { MountRow } from '../../world/riding/mount-table';
import type { StepRow } from '../steps';

/** Where mounts come from. */
export const MountSource = { dungeon: 1, store: 2, legend: 3, feast: 4 } as const;

/** All about a mount, besides what the world shows of it. */
export interface MountSystemRow extends MountRow {
  /** The item that brings it. */
  tempId: string;
  zuoQiName: string;
  zuoQiDescribe: string;
  /** How to get it. */
  huoQuDesc: string;
  zuoQiAttrs: readonly string[];
  zuoQiAttrsPars: readonly number[];
  highAttr: readonly string[];
  highAttrPars: readonly number[];
  specialAttrShow: readonly string[];
  specialAttrParsShow: readonly number[];
  /** What one more of it is worth to its owner: a currency and an amount. */
  zuoQiRepGet: readonly number[];
  source: number;
  /** The pack that holds it; 0: none does. */
  giftId: number;
  /** What that pack costs, such as "14.99", and what else lies in it. */
  price: string;
  rewards: readonly (readonly [tempId: string, count: string])[];
  /** By how much it lifts the name plate of its rider. */
  plateHeight: number;
}

export const mountSystemTable = table<MountSystemRow>(DataFileName.MountSystemData);

/** A level of the stable. */
export interface StableRow extends StepRow {
  lv: number;
}

export const stableTable = table<StableRow>(DataFileName.maJiuLvData);
