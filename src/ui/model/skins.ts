import { DataFileName } from '../../core/tables/data-file-name';
import type { SkinRow, SkinStarRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

/** Skin of a character. */
export interface BodyRow extends SkinRow {
  /** Class and race that the skin fits. 0: all. */
  job: number;
  race: number;
}

/** Appearance that a skin gains with its stars. */
export type BodyStarRow = SkinStarRow;

export const skinTable = table<BodyRow>(DataFileName.PiFuData);
export const starTable = table<BodyStarRow>(DataFileName.PiFuAdvenData);

/** Path of the model that the interface shows for an appearance. Empty: there is no such appearance. */
export function getUIPifuRes(key: string): string {
  const look = starTable.get(key);
  return look ? `pifu/${look.avatarSpine}` : '';
}
