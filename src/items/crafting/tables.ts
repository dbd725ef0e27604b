import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** What is made, and of what. */
export interface RecipeRow {
  tempId: string;
  /** The tab where it stands, from 1 on. */
  type: number;
  /** Items or currencies, and how many for one. */
  synthesisWupin: readonly (readonly string[])[];
  /** So many are made at once. */
  synthesisCeiling: number;
}

export const recipeTable = table<RecipeRow>(DataFileName.HechengData);
