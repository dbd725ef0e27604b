import type { Causes } from '../../core/record/causes';
import { Registry } from '../../core/registry';
import type { RedPoint } from './red-point-id';

/** With the causes after which the answer may be another. */
export interface RedDotCheck extends Causes {
  ids: readonly RedPoint[];
  /** The dot of the whole event or feature: lit while one of `ids` is. */
  group?: RedPoint;
  /** The function of the game that has to be unlocked: until then nothing is lit. */
  gate?: string;
  /**
   * Whether the dots are lit: one answer for all or one for each, and none to leave them as they are. It reads state and
   * makes nothing, since it may run several times a second.
   */
  check: () => boolean | readonly boolean[] | undefined;
}

/** Decides about the red dots, by the name of the check. Every feature adds its own. */
export const redDots = new Registry<string, RedDotCheck>();
