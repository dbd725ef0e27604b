/*
 * Gives typed access to the description texts of special outfit effects, by id.
 */
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

export interface OutfitEffectRow {
  id: string;
  specialAttrDesc: string;
}

export const outfitEffectTable = table<OutfitEffectRow>(DataFileName.ChuanShuoPFAttr);
