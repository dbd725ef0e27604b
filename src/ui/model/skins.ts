import { DataFileName } from '../../core/tables/data-file-name';
import type { SkinRow, SkinStarRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

/** What a character can look like. */
export interface BodyRow extends SkinRow {
  /** Whom it fits; 0: everybody. */
  job: number;
  race: number;
}

/** The looks that a skin gains with its stars. */
export type BodyStarRow = SkinStarRow;

export const skinTable = table<BodyRow>(DataFileName.PiFuData);
export const starTable = table<BodyStarRow>(DataFileName.PiFuAdvenData);

/** The model of a look on the interface, by its key; empty: there is no such look. */
export function getUIPifuRes(key: string): string {
  const look = starTable.get(key);
  return look ? `pifu/${look.avatarSpine}` : '';
}
