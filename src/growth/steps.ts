/** A level, a star or a tier of something that grows: every table of steps has these columns. */
export interface StepRow {
  /** What it gives, all in all. */
  magics: readonly string[];
  magicsPars: readonly number[];
  /** The character's level that the step to this row asks for, and its price: an item and how many, a currency and how much. */
  playerLv: number;
  costItem: readonly string[];
  costCurrency: readonly string[];
}

/** An attribute, and how much of it there is. */
export type Gain = readonly [id: string, value: number];

/** What a step gives. Before the first one there is nothing. */
export const gainsOf = (step?: Pick<StepRow, 'magics' | 'magicsPars'>): Gain[] =>
  (step?.magics ?? []).map((id, i) => [id, step!.magicsPars[i] ?? 0]);

/** How much there is of each attribute, all in all. */
export function sumUp(gains: readonly Gain[]): Map<string, number> {
  const sums = new Map<string, number>();
  for (const [id, value] of gains) sums.set(id, (sums.get(id) ?? 0) + value);
  return sums;
}

/** Ids of items and currencies, and how much of each. */
export const priceOfStep = ({
  costItem: [item, count],
  costCurrency: [currency, amount],
}: Pick<StepRow, 'costItem' | 'costCurrency'>): readonly (readonly [id: string, need: number])[] => [
  ...(item && Number(count) ? [[item, Number(count)] as const] : []),
  ...(currency && Number(amount) ? [[currency, Number(amount)] as const] : []),
];

/** Whether it could be taken now. `have`: how much there is of something. */
export const canStep = (row: StepRow | undefined, level: number, have: (id: string) => number): boolean =>
  !!row && level >= row.playerLv && priceOfStep(row).every(([id, need]) => have(id) >= need);
