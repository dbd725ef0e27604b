import type { TrainingRow } from './training-tables';

type Gaining = Pick<TrainingRow, 'magicAttrs1' | 'magicAttrsPars1'>;

export const gainsOf = ({ magicAttrs1, magicAttrsPars1 }: Gaining): (readonly [id: string, value: number])[] =>
  magicAttrs1.map((id, i) => [id, magicAttrsPars1[i] ?? 0]);

/** What steps add together, by attribute. Server and client reckon alike. */
export function sumOf(steps: readonly Gaining[]): Map<string, number> {
  const sums = new Map<string, number>();
  for (const [id, value] of steps.flatMap(gainsOf)) sums.set(id, (sums.get(id) ?? 0) + value);
  return sums;
}
