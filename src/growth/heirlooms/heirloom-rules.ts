import type { StepRow } from '../steps';

/** The kind of look as which the server raises heirlooms, and tells of them. */
export const HEIRLOOMS = 3;

/** Their experience is for these levels. */
export const LEARNING = [10, 59] as const;

export interface HeirloomRow {
  id: string;
  name: string;
  /** As the interface counts them, from 1. */
  quality: number;
  iconId: string;
  /** Whoever uses this item has the heirloom. */
  itemId: string;
  /** Percent of experience more for whatever falls. */
  exp: number;
}

/** What an heirloom gives at a level. The first level comes with it. */
export interface HeirloomStepRow extends StepRow {
  /** The heirloom, "_" and the level. */
  key: string;
  power: number;
}

export const stepKey = (id: string, lv: number): string => `${id}_${lv}`;

/** Percent of experience more for somebody of that level who has all these. */
export const learningOf = (owned: readonly Pick<HeirloomRow, 'exp'>[], level: number): number =>
  level < LEARNING[0] || level > LEARNING[1] ? 0 : owned.reduce((sum, { exp }) => sum + exp, 0);
