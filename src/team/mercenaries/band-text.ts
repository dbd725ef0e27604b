import type { Band } from './rules';

/** A band of power, as the player reads it. */
export function bandText([low, high]: Band): string {
  if (!low) return `Less Than ${high}0K`;
  return high < 0 ? `Greater Than ${low}0K` : `${low}0K-${high}0K`;
}
