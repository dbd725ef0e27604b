import { SetManager } from '../../core/set-manager';

/** Number of times that a group is shown if it is interrupted. */
const MAX_TIMES_SHOWN = 2;

const settingKeyOf = (group: string) => `seen_guide_${group}` as const;
const timesShown = (group: string): number => SetManager.getConfigVal(settingKeyOf(group), 0);

/** Stores which groups of hints the character has already had. */
export const guideProgress = {
  isOver: (group: string): boolean => timesShown(group) >= MAX_TIMES_SHOWN,
  interrupt: (group: string): void => SetManager.setConfig(settingKeyOf(group), timesShown(group) + 1),
  finish: (group: string): void => SetManager.setConfig(settingKeyOf(group), MAX_TIMES_SHOWN),
  forget: (group: string): void => SetManager.setConfig(settingKeyOf(group), 0),
};
