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

/** By attribute. Before the first step there is nothing. */
export const gainsOf = (step?: Pick<StepRow, 'magics' | 'magicsPars'>): (readonly [id: string, value: number])[] =>
  (step?.magics ?? []).map((id, i) => [id, step!.magicsPars[i] ?? 0]);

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
