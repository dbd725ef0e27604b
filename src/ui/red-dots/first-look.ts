import { SetManager } from '../../core/set-manager';

const keyOf = (name: string) => `seen_${name}` as const;

/** What the character has never opened has a dot of its own until then. */
export const firstLook = {
  isPending: (name: string): boolean => !SetManager.getConfigVal(keyOf(name)),
  end: (name: string): void => SetManager.setConfig(keyOf(name), 1),
};
