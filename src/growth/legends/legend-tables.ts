import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

export interface SpecialRow {
  id: string;
  specialAttrDesc: string;
}

export const specialTable = table<SpecialRow>(DataFileName.ChuanShuoPFAttr);
