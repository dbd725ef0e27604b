import type { Point } from '../../world/geometry/thing-utils';
import type { EffectOptions } from '../effects/kinds';
import type { SkillEffectEntry } from '../skills/skill-table';
import { Bolt } from './bolt';
import { arcPath } from './flight-paths';
import { handPosition } from './positions';

const BULLET_PIXELS_PER_SECOND = 1200;
const PROJECTILE_SCALE = 0.7;
/** Pixels by which each projectile is beside the straight line when it is half way to the target. */
const PROJECTILE_FAN_OFFSETS = [-190, -95, 0, 95, 190];

/** One of many small projectiles. At the full size of the skill, they would hide the target. */
class SmallProjectile extends Bolt {
  protected override get size(): number {
    return this.course.options.thing.scale * PROJECTILE_SCALE;
  }
}

/** Projectiles that spread like a fan and meet at their target. */
export class SkillMulBulletsEffect {
  /** `isAlone`: only one projectile flies, for an enemy that is hit besides the target. */
  static play(
    options: EffectOptions,
    entry: SkillEffectEntry,
    goal: Point,
    onLanded: () => void,
    isAlone = false,
  ): void {
    const fan = isAlone ? [0] : PROJECTILE_FAN_OFFSETS;
    let flying = fan.length;
    const onEnd = () => {
      if (--flying === 0) onLanded();
    };
    for (const aside of fan) {
      new SmallProjectile({
        options,
        entry,
        onEnd,
        findPath: () => arcPath(handPosition(options.thing), goal, BULLET_PIXELS_PER_SECOND, aside),
      }).begin();
    }
  }
}
