import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

export interface SpecialRow {
  id: string;
  specialAttrDesc: string;
}

export const outfitEffectTable = table<SpecialRow>(DataFileName.ChuanShuoPFAttr);
