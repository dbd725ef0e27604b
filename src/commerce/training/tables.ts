import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { CountedRow } from '../../hud/tasks/counted-tasks';

interface TrainingReward {
  id: string;
  /** First day on which the reward can be claimed. The training begins with day 1. */
  day: number;
  awards: readonly (readonly [tempId: string, count: string])[];
}

/** Reward for a task that the new player does himself. */
export interface TaskRewardRow extends TrainingReward, CountedRow {}
export const goalTable = table<TaskRewardRow>(DataFileName.xinBingTargetData);
export const trailTable = table<TaskRewardRow>(DataFileName.xinBingSupplyData);

/** Reward for the amount that all players of the server have spent or paid since the player's first day. */
export interface ServerSumRow extends TrainingReward {
  need: number;
}
export const costTable = table<ServerSumRow>(DataFileName.xinBingCostData);
export const topUpTable = table<ServerSumRow>(DataFileName.xinBingSponsorData);

export interface TrainingPackRow {
  giftId: string;
  day: number;
  /** Price without the discount, in whole currency units. */
  oldPrice: number;
}
export const trainingPackTable = table<TrainingPackRow>(DataFileName.xinBingGiftData);

/** Kinds of rewards in the request that claims one. */
export const TrainingRewardKind = { goal: 1, supply: 2 } as const;
export type TrainingRewardKind = (typeof TrainingRewardKind)[keyof typeof TrainingRewardKind];
