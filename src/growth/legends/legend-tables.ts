import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** An outfit that is sold for real money, in a chest with other goods. */
export interface LegendRow {
  id: string;
  /** The pack that sells it. */
  giftId: number;
  /** The key of its looks, with all its stars. */
  piFuId: string;
  name: string;
  quality: number;
  /** Whom it fits; 0: everybody. */
  job: number;
  magics: readonly string[];
  magicsPars: readonly number[];
  /** What no other outfit does: a key of the texts for that, and a value for it. */
  special: readonly [id: string, value: string];
  /** Such as "14.99". */
  price: string;
  /** How often it can be bought. */
  limit: number;
  boxName: string;
  box: readonly (readonly [tempId: string, count: string])[];
}

export const legendTable = table<LegendRow>(DataFileName.ChuanShuoPFData);

export interface SpecialRow {
  id: string;
  specialAttrDesc: string;
}

export const specialTable = table<SpecialRow>(DataFileName.ChuanShuoPFAttr);
