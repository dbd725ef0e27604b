import type { PoolType } from '../../core/content/pool-manager';
import { Registry } from '../../core/registry';
import type { ThingBase } from './thing-base';

interface Kind {
  create: (isArena: boolean) => ThingBase;
  /** The pool of its name plate; none: it has no plate. */
  head?: PoolType;
  /** In an arena's view. */
  arenaHead?: PoolType;
  isTouchable?: boolean;
  /** What lies round it while it is the player's target. */
  rings?: (thing: ThingBase) => 'friendly' | 'hostile' | undefined;
  /** Bars and effects of skills may stand over it. */
  hasEffectNode?: boolean;
}

/** What there is in the world, by `ThingType`. */
export const kinds = new Registry<number, Kind>();
