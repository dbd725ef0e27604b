/*
 * Writes a power range as a label: [1, 2] becomes "10K-20K".
 */
import type { PowerRange } from './rules';

export function powerRangeText([low, high]: PowerRange): string {
  if (!low) return `Less Than ${high}0K`;
  return high < 0 ? `Greater Than ${low}0K` : `${low}0K-${high}0K`;
}
