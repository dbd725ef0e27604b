import type { PoolType } from '../../core/content/pool-manager';
import { Registry } from '../../core/registry';
import type { ThingBase } from './thing-base';

interface EntityKind {
  create: (isArena: boolean) => ThingBase;
  /** Pool of the name plate. `undefined`: there is none. */
  head?: PoolType;
  /** Pool of the name plate in an arena. */
  arenaHead?: PoolType;
  isTouchable?: boolean;
  /** Ring on the ground while the entity is the player's target. `undefined`: none. */
  rings?: (thing: ThingBase) => 'friendly' | 'hostile' | undefined;
  /** Whether bars and effects of skills can be shown above the entity. */
  hasEffectNode?: boolean;
}

/** All kinds of entities, by `ThingType`. */
export const entityKinds = new Registry<number, EntityKind>();
