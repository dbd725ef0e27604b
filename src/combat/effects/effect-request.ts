import type { Body } from '../../net/bodies';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import type { SkillDataRow } from '../skills/skill-table';

/** Describes the effects to show for a cast or a hit. Positions are in map pixels. */
export interface EffectRequest {
  skillCfg: SkillDataRow;
  /** Entity on which the effect is shown: the caster, or a target that was hit. */
  thing: Thing;
  attackThing: Thing;
  dir: number;
  target?: Thing;
  targetX: number;
  targetY: number;
  releaseX?: number;
  releaseY?: number;
  /** Targets that the cast has hit. `index` is the one on which the effect is shown. */
  actors: readonly Body<'Actor'>[];
  index?: number;
  /** Milliseconds until the hit lands. Default: the delay of the skill. */
  delay?: number;
  isArena: boolean;
  /** Called when the cast was interrupted, as when the caster of a spell begins to walk. */
  onBreak?: () => void;
}

/** Returns the targets that still exist. */
export const existingTargets = (actors: EffectRequest['actors'], isArena: boolean): Thing[] =>
  actors.flatMap(({ id }) => ThingManager.instance.getThing(id, isArena) ?? []);

export const livingTargets = (actors: EffectRequest['actors'], isArena: boolean): Thing[] =>
  existingTargets(actors, isArena).filter((thing) => thing.isValid && !thing.isDead());
