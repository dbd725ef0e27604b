import { Registry } from '../../core/registry';
import { SetManager } from '../../core/set-manager';
import type { Point } from '../../world/geometry/thing-utils';
import { isOwnPartner } from '../../world/things/relations';
import type { Thing } from '../../world/things/thing';
import { isOwnFollower } from '../own';
import type { SkillEffectEntry } from '../skills/skill-table';
import type { EffectRequest } from './effect-request';

export type EffectList = readonly SkillEffectEntry[];

/** One effect to show for a cast or a hit. */
export interface EffectOptions {
  request: EffectRequest;
  /** Entity that shows the effect, or from which the effect starts. */
  thing: Thing;
  list: EffectList;
  /** Direction, one of `DIR`. */
  dir: number;
  /** Index in the skill's columns about effects: 0 for the caster's own, 2 for a hit, 3 for an area. */
  order?: number;
  /** Plays the default animation, whatever weapon the caster holds. */
  isPlain?: boolean;
  /** Target or destination of the effect. */
  to?: Thing | Point;
  /** Called when the effect has ended or was interrupted. */
  onEnd?: (isBroken: boolean) => void;
}

/** Kinds of effects that skills have. */
export type EffectKind =
  /** Effect on an entity, with which it moves. */
  | 'own'
  /** Effects on all targets of a channelled skill. */
  | 'onTargets'
  /** Bar that fills during a cast, and bar that drains during a channel. */
  | 'castBar'
  | 'channelBar'
  /** Line between two entities: for the time of a channel, or for a moment. */
  | 'beam'
  | 'lightning'
  /** Projectile that flies to a target or a point, and projectile that follows a target. */
  | 'projectile'
  | 'seeker'
  /** Projectiles to all targets of a channel. */
  | 'volley'
  /** On the ground. The area of a monster has the shape of the monster's skill. */
  | 'area'
  | 'monsterArea'
  /** Marks the area where the attack of a monster will land. */
  | 'warning';

export const effectKinds = new Registry<EffectKind, (options: EffectOptions) => void>();

/** Effects that tell the player what to do. They are shown even if effects are turned off. */
const ALWAYS_SHOWN_KINDS: readonly EffectKind[] = ['castBar', 'channelBar', 'warning'];

/** Shows an effect. If it can't be shown or is turned off in the settings, it ends at once. */
export function showEffect(kind: EffectKind, options: EffectOptions): void {
  const play = effectKinds.get(kind);
  if (play && (ALWAYS_SHOWN_KINDS.includes(kind) || isEnabledInSettings(options.request))) play(options);
  else options.onEnd?.(false);
}

function isEnabledInSettings({ thing, attackThing, isArena }: EffectRequest): boolean {
  if (SetManager.getGlobalConfig('showSkillEffect', 1) !== 1) return false;
  if (isArena || SetManager.getGlobalConfig('onlyShowMe', 0) !== 1 || thing.isOwn) return true;
  return attackThing.isOwn || isOwnFollower(attackThing) || isOwnPartner(attackThing.getData());
}
