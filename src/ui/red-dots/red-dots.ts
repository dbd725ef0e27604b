import type { UpdateTriggers } from '../../core/record/update-triggers';
import { Registry } from '../../core/registry';
import type { RedPoint } from './red-point-id';

/** Check that decides whether red dots are lit, and the changes after which it runs again. */
export interface RedDotCheck extends UpdateTriggers {
  ids: readonly RedPoint[];
  /** Dot of the whole event or feature: lit while one of `ids` is. */
  group?: RedPoint;
  /** Id of the feature that has to be unlocked. Until then no dot is lit. */
  gate?: string;
  /**
   * Whether the dots are lit: one value for all, or one for each. `undefined`: they stay as they are. May run several
   * times a second, so it only reads state and creates nothing.
   */
  check: () => boolean | readonly boolean[] | undefined;
}

/** Checks for red dots by name. Every feature adds its own. */
export const redDots = new Registry<string, RedDotCheck>();
