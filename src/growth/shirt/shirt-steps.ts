import { priceOfStep, type UpgradeStepRow } from '../steps';

/** Number of stars in each quality, from Fine on. */
export const STARS_PER_QUALITY = 5;

export interface ShirtRow extends UpgradeStepRow {
  /** Level, or total number of stars. */
  lv: number;
}

/** Price of a step after a discount. Client and server both use this. */
export const discountedPrice = (row: ShirtRow, part: number): readonly (readonly [id: string, need: number])[] =>
  priceOfStep(row).map(([id, need]) => [id, Math.ceil(Math.round(need * (1 - part) * 1000) / 1000)]);
