import { Registry } from '../../core/registry';
import { SetManager } from '../../core/set-manager';
import type { Point } from '../../world/geometry/thing-utils';
import { isOwnPartner } from '../../world/things/relations';
import type { Thing } from '../../world/things/thing';
import { isMine } from '../own';
import type { SkillEffectEntry } from '../skills/skill-table';
import type { EffectRequest } from './effect-request';

export type EffectList = readonly SkillEffectEntry[];

/** One thing to be seen of a cast or a hit. */
export interface Sight {
  request: EffectRequest;
  /** Who shows it, or from whom it comes. */
  thing: Thing;
  list: EffectList;
  /** `DIR` */
  dir: number;
  /** Which columns of the skill tell more about the list: 0 the caster's own, 2 a hit, 3 an area. */
  order?: number;
  /** Plays "animation", whatever the caster holds in his hands. */
  isPlain?: boolean;
  /** Where it goes, or happens. */
  to?: Thing | Point;
  /** It is over, or was broken off. */
  onEnd?: (isBroken: boolean) => void;
}

/** What can be seen of skills. */
export type EffectKind =
  /** On an entity, going along with it. */
  | 'own'
  /** On all targets of a channel. */
  | 'onTargets'
  /** A bar that fills, and one that drains. */
  | 'castBar'
  | 'channelBar'
  /** From one to another: as long as a channel goes on, or for a moment. */
  | 'beam'
  | 'lightning'
  /** Flies to a target or a point, or follows a target. */
  | 'projectile'
  | 'seeker'
  /** Flies to all targets of a channel. */
  | 'volley'
  /** On the ground; that of monsters has the shape of their skill. */
  | 'area'
  | 'monsterArea'
  /** Where the blow of a monster will land. */
  | 'warning';

export const effectKinds = new Registry<EffectKind, (sight: Sight) => void>();

/** They tell what to do, and aren't there to be pretty. */
const TELLING: readonly EffectKind[] = ['castBar', 'channelBar', 'warning'];

/** What nobody can show, or nobody wants to see, is over at once. */
export function show(kind: EffectKind, sight: Sight): void {
  const play = effectKinds.get(kind);
  if (play && (TELLING.includes(kind) || isWanted(sight.request))) play(sight);
  else sight.onEnd?.(false);
}

function isWanted({ thing, attackThing, isArena }: EffectRequest): boolean {
  if (SetManager.getGlobalConfig('showSkillEffect', 1) !== 1) return false;
  if (isArena || SetManager.getGlobalConfig('onlyShowMe', 0) !== 1 || thing.isOwn) return true;
  return attackThing.isOwn || isMine(attackThing) || isOwnPartner(attackThing.getData());
}
