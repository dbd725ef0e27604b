import { SetManager } from '../../core/set-manager';
import { getAllItemCountById } from '../model/owned-items';
import { type RecipeRow, recipeTable } from './tables';

declare module '../../core/user-config-const' {
  interface Settings {
    /** Item ids of the recipes that the character has used, the latest first. */
    recipesMade: readonly string[];
  }
}

export type Recipe = Readonly<RecipeRow>;

/** Material of a recipe: how much the player has, and how much is needed. */
export interface Material {
  tempId: string;
  have: number;
  need: number;
}

/** Materials for making the recipe `count` times. Locked items don't count as owned. */
export const materialsOf = ({ synthesisWupin }: Recipe, count = 1): readonly Material[] =>
  synthesisWupin.map(([tempId = '', need]) => ({
    tempId,
    have: getAllItemCountById(tempId, false),
    need: Number(need) * count,
  }));

export const isMaterialMissing = ({ have, need }: Material): boolean => have < need;

/** How many items of a recipe the player can make at once. 0: a material is missing. */
export const craftableCount = (recipe: Recipe): number =>
  Math.min(recipe.synthesisCeiling, ...materialsOf(recipe).map(({ have, need }) => Math.floor(have / need)));

/** Reduces the wanted number of items to what the player can make, but never below 1. */
export const allowedCount = (recipe: Recipe, wanted: number): number =>
  Math.max(1, Math.min(Math.floor(wanted), craftableCount(recipe)));

/** Recipes that can be made now. Those that the character used last come first. */
export function readyRecipes(): readonly { recipe: Recipe; most: number }[] {
  const made = SetManager.getConfigVal('recipesMade', []);
  const rank = ({ tempId }: Recipe) => (made.includes(tempId) ? made.indexOf(tempId) : made.length);
  return recipeTable
    .all()
    .map((recipe) => ({ recipe, most: craftableCount(recipe) }))
    .filter(({ most }) => most > 0)
    .sort((a, b) => rank(a.recipe) - rank(b.recipe));
}

export function rememberUsedRecipe({ tempId }: Recipe): void {
  const others = SetManager.getConfigVal('recipesMade', []).filter((other) => other !== tempId);
  SetManager.setConfig('recipesMade', [tempId, ...others]);
}
