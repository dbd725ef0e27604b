import { SetManager } from '../../core/set-manager';

const settingKeyOf = (name: string) => `seen_${name}` as const;

/** Features that the player has never opened. Each has a red dot until then. */
export const firstLook = {
  isPending: (name: string): boolean => !SetManager.getConfigVal(settingKeyOf(name)),
  end: (name: string): void => SetManager.setConfig(settingKeyOf(name), 1),
};
