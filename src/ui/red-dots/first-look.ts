import { SetManager } from '../../core/set-manager';

const keyOf = (name: string) => `seen_${name}` as const;

/** Functions that the character has never opened. Each has a red dot until then. */
export const firstLook = {
  isPending: (name: string): boolean => !SetManager.getConfigVal(keyOf(name)),
  end: (name: string): void => SetManager.setConfig(keyOf(name), 1),
};
