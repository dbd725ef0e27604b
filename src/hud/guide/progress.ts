import { SetManager } from '../../core/set-manager';

/** Number of times that a group is shown if it is interrupted. */
const MAX_RUNS = 2;

const settingKeyOf = (group: string) => `seen_guide_${group}` as const;
const runsOf = (group: string): number => SetManager.getConfigVal(settingKeyOf(group), 0);

/** Stores which groups of hints the character has already had. */
export const progress = {
  isOver: (group: string): boolean => runsOf(group) >= MAX_RUNS,
  interrupt: (group: string): void => SetManager.setConfig(settingKeyOf(group), runsOf(group) + 1),
  finish: (group: string): void => SetManager.setConfig(settingKeyOf(group), MAX_RUNS),
  forget: (group: string): void => SetManager.setConfig(settingKeyOf(group), 0),
};
