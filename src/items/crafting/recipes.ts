import { SetManager } from '../../core/set-manager';
import { getAllItemCountById } from '../model/holdings';
import { type RecipeRow, recipeTable } from './tables';

declare module '../../core/user-config-const' {
  interface Settings {
    /** What the character has made, the last thing first. */
    recipesMade: readonly string[];
  }
}

export type Recipe = Readonly<RecipeRow>;

/** Something that a recipe takes. */
export interface Material {
  tempId: string;
  have: number;
  need: number;
}

/** What he has doesn't count while it is locked. */
export const materialsOf = ({ synthesisWupin }: Recipe, count = 1): readonly Material[] =>
  synthesisWupin.map(([tempId = '', need]) => ({
    tempId,
    have: getAllItemCountById(tempId, false),
    need: Number(need) * count,
  }));

export const isMissing = ({ have, need }: Material): boolean => have < need;

/** How many he can make at once; 0: he lacks something. */
export const mostOf = (recipe: Recipe): number =>
  Math.min(recipe.synthesisCeiling, ...materialsOf(recipe).map(({ have, need }) => Math.floor(have / need)));

/** The number that he gets when he asks for this one: never less than one, even if he can't make it. */
export const allowedCount = (recipe: Recipe, wanted: number): number =>
  Math.max(1, Math.min(Math.floor(wanted), mostOf(recipe)));

/** What he can make at once. What he makes daily comes first. */
export function readyRecipes(): readonly { recipe: Recipe; most: number }[] {
  const made = SetManager.getConfigVal('recipesMade', []);
  const rank = ({ tempId }: Recipe) => (made.includes(tempId) ? made.indexOf(tempId) : made.length);
  return recipeTable
    .all()
    .map((recipe) => ({ recipe, most: mostOf(recipe) }))
    .filter(({ most }) => most > 0)
    .sort((a, b) => rank(a.recipe) - rank(b.recipe));
}

export function rememberMade({ tempId }: Recipe): void {
  const others = SetManager.getConfigVal('recipesMade', []).filter((other) => other !== tempId);
  SetManager.setConfig('recipesMade', [tempId, ...others]);
}
