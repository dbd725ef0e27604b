import { priceOfStep, type StepRow } from '../steps';

/** Stars of each quality, from Fine on. */
export const STARS = 5;

export interface ShirtRow extends StepRow {
  /** The level, or how many stars there are, counted through all qualities. */
  lv: number;
}

/** What a step costs when a part is taken off. Server and client reckon alike. */
export const discounted = (row: ShirtRow, part: number): readonly (readonly [id: string, need: number])[] =>
  priceOfStep(row).map(([id, need]) => [id, Math.ceil(Math.round(need * (1 - part) * 1000) / 1000)]);
