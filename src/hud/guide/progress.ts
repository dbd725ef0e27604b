import { SetManager } from '../../core/set-manager';

/** A group that was interrupted comes once more. */
const CHANCES = 2;

const keyOf = (group: string) => `seen_guide_${group}` as const;
const runsOf = (group: string): number => SetManager.getConfigVal(keyOf(group), 0);

/** Which groups the character has behind him. */
export const progress = {
  isOver: (group: string): boolean => runsOf(group) >= CHANCES,
  interrupt: (group: string): void => SetManager.setConfig(keyOf(group), runsOf(group) + 1),
  finish: (group: string): void => SetManager.setConfig(keyOf(group), CHANCES),
  forget: (group: string): void => SetManager.setConfig(keyOf(group), 0),
};
