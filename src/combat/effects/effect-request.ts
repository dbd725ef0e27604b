import type { Body } from '../../net/bodies';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import type { SkillDataRow } from '../skills/skill-table';

/** What a cast or a hit wants to be seen. Places are pixels of the map. */
export interface EffectRequest {
  skillCfg: SkillDataRow;
  /** Who shows it: the caster, or whoever was hit. */
  thing: Thing;
  attackThing: Thing;
  dir: number;
  target?: Thing;
  targetX: number;
  targetY: number;
  releaseX?: number;
  releaseY?: number;
  /** Whom the cast has hit; `index` is the one who shows it. */
  actors: readonly Body<'Actor'>[];
  index?: number;
  /** Milliseconds until that blow lands; else as long as the skill says. */
  delay?: number;
  isArena: boolean;
  /** What is shown was broken off, as when the caster of a spell begins to walk. */
  onBreak?: () => void;
}

/** Who of them is still there. */
export const thingsOf = (actors: EffectRequest['actors'], isArena: boolean): Thing[] =>
  actors.flatMap(({ id }) => ThingManager.instance.getThing(id, isArena) ?? []);

export const living = (actors: EffectRequest['actors'], isArena: boolean): Thing[] =>
  thingsOf(actors, isArena).filter((thing) => thing.isValid && !thing.isDead());
