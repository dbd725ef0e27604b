/** Step of something that grows (a level, a star or a tier). Every table of steps has these columns. */
export interface UpgradeStepRow {
  /** Ids of the attributes that the step gives in total. */
  magics: readonly string[];
  /** Values of the attributes in `magics`, in the same order. */
  magicsPars: readonly number[];
  /** Character level needed for the step. */
  playerLv: number;
  /** Item that the step costs: id and count. */
  costItem: readonly string[];
  /** Currency that the step costs: id and amount. */
  costCurrency: readonly string[];
}

/** Id of an attribute, and by how much it rises. */
export type AttributeGain = readonly [id: string, value: number];

/** Attributes that a step gives. Without a step, there are none. */
export const stepAttributes = (step?: Pick<UpgradeStepRow, 'magics' | 'magicsPars'>): AttributeGain[] =>
  (step?.magics ?? []).map((id, i) => [id, step!.magicsPars[i] ?? 0]);

/** Sums the values by attribute. */
export function sumByAttribute(gains: readonly AttributeGain[]): Map<string, number> {
  const sums = new Map<string, number>();
  for (const [id, value] of gains) sums.set(id, (sums.get(id) ?? 0) + value);
  return sums;
}

/** Price of a step: ids of items and currencies, each with the number needed. */
export const priceOfStep = ({
  costItem: [item, count],
  costCurrency: [currency, amount],
}: Pick<UpgradeStepRow, 'costItem' | 'costCurrency'>): readonly (readonly [id: string, need: number])[] => [
  ...(item && Number(count) ? [[item, Number(count)] as const] : []),
  ...(currency && Number(amount) ? [[currency, Number(amount)] as const] : []),
];

/** Whether the player can take the step now. `have` returns how many of an item or currency he has. */
export const canTakeUpgradeStep = (
  row: UpgradeStepRow | undefined,
  level: number,
  have: (id: string) => number,
): boolean => !!row && level >= row.playerLv && priceOfStep(row).every(([id, need]) => have(id) >= need);
