import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { CountedRow } from '../../hud/tasks/counted-tasks';

interface Gift {
  id: string;
  /** From 1; nothing of it can be had before. */
  day: number;
  awards: readonly (readonly [tempId: string, count: string])[];
}

/** Something that the newcomer does himself. */
export interface DeedRow extends Gift, CountedRow {}
export const goalTable = table<DeedRow>(DataFileName.xinBingTargetData);
export const trailTable = table<DeedRow>(DataFileName.xinBingSupplyData);

/** What the whole server has spent, or paid, since his first day. */
export interface SumRow extends Gift {
  need: number;
}
export const costTable = table<SumRow>(DataFileName.xinBingCostData);
export const topUpTable = table<SumRow>(DataFileName.xinBingSponsorData);

export interface TrainingPackRow {
  giftId: string;
  day: number;
  /** In whole units. */
  oldPrice: number;
}
export const trainingPackTable = table<TrainingPackRow>(DataFileName.xinBingGiftData);

/** How the request to claim one calls them. */
export const TrainingGift = { goal: 1, supply: 2 } as const;
export type TrainingGift = (typeof TrainingGift)[keyof typeof TrainingGift];
