import { Thing } from '../../world/things/thing';
import { existingTargets } from '../effects/effect-request';
import type { EffectOptions } from '../effects/kinds';
import { SpecialSkillID } from '../effects/special-skills';
import { Bolt } from './bolt';
import { arcPath } from './flight-paths';
import { feetPosition, handPosition } from './positions';
import { SkillMulBulletsEffect } from './skill-mul-bullets-effect';

/** Speed of projectiles, in pixels per second. */
export const BULLET_SPEED = 1600;
/** Pixels above the feet of the target at which projectiles land. */
const LANDING_HEIGHT = 30;

/**
 * Projectiles that fly to the point where the target is when they start. Each one starts when the one before has
 * landed.
 */
export class SkillBulletsEffect {
  static play(options: EffectOptions): void {
    const { actors, isArena } = options.request;
    SkillBulletsEffect.shoot(options);
    if (!(options.to instanceof Thing)) return;
    // Other targets that were hit get projectiles too.
    for (const other of existingTargets(actors, isArena)) {
      if (other !== options.to) SkillBulletsEffect.shoot({ ...options, to: other, onEnd: undefined });
    }
  }

  private static shoot(options: EffectOptions): void {
    const { thing, list, to, request, onEnd } = options;
    const [entry, ...others] = list;
    if (!thing.isValid || !to) return;
    const isGone = to instanceof Thing && !to.isValid;
    if (!entry || isGone) {
      onEnd?.(isGone);
      return;
    }
    const { x, y } = feetPosition(to);
    const goal = { x, y: y - LANDING_HEIGHT };
    const goOn = () => SkillBulletsEffect.shoot({ ...options, list: others });
    const isAlone = to instanceof Thing && request.target !== undefined && to !== request.target;
    if (request.skillCfg.id === SpecialSkillID.skill_20018)
      SkillMulBulletsEffect.play(options, entry, goal, goOn, isAlone);
    else
      new Bolt({
        options,
        entry,
        onEnd: goOn,
        findPath: () => arcPath(handPosition(thing), goal, BULLET_SPEED),
      }).begin();
  }
}
