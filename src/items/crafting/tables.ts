import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Recipe: the item that is made, and its materials. */
export interface RecipeRow {
  tempId: string;
  /** Tab in which the recipe stands, from 1 on. */
  type: number;
  /** Ids of items or currencies, each with the number that making one item takes. */
  synthesisWupin: readonly (readonly string[])[];
  /** Maximum number of items that can be made at once. */
  synthesisCeiling: number;
}

export const recipeTable = table<RecipeRow>(DataFileName.HechengData);
