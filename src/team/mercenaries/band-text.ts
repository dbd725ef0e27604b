import type { Band } from './rules';

/** Text for a range of power. */
export function powerRangeText([low, high]: Band): string {
  if (!low) return `Less Than ${high}0K`;
  return high < 0 ? `Greater Than ${low}0K` : `${low}0K-${high}0K`;
}
