import { DataFileName } from '../../core/tables/data-file-name';
import type { SkinRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

/** What a character can look like. */
export interface BodyRow extends SkinRow {
  /** Whom it fits; 0: everybody. */
  job: number;
  race: number;
}

/** The looks that a skin gains with its stars. */
export interface BodyStarRow {
  key: string;
  /** The skin. */
  id: string;
  lv: number;
  /** `SkinType` */
  type: number;
  avatarSpine: string;
}

export const skinTable = table<BodyRow>(DataFileName.PiFuData);
export const starTable = table<BodyStarRow>(DataFileName.PiFuAdvenData);
