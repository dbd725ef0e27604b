import type { Point } from '../../world/geometry/thing-utils';
import type { Sight } from '../effects/kinds';
import type { SkillEffectEntry } from '../skills/skill-table';
import { Bolt } from './bolt';
import { handOf } from './places';
import { arc } from './ways';

const SPEED = 1200;
const SIZE = 0.7;
/** How far each of them is aside of the straight line when it is half way there. */
const FAN = [-190, -95, 0, 95, 190];

/** Many small ones: each as large as the skill itself, they would hide whom they hit. */
class Splinter extends Bolt {
  protected override get size(): number {
    return this.course.sight.thing.scale * SIZE;
  }
}

/** Bolts that spread like a fan and meet at their target. */
export class SkillMulBulletsEffect {
  /** One alone flies to whoever is hit besides the target. */
  static play(sight: Sight, entry: SkillEffectEntry, goal: Point, onLanded: () => void, isAlone = false): void {
    const fan = isAlone ? [0] : FAN;
    let flying = fan.length;
    const onEnd = () => {
      if (--flying === 0) onLanded();
    };
    for (const aside of fan) {
      new Splinter({ sight, entry, onEnd, findWay: () => arc(handOf(sight.thing), goal, SPEED, aside) }).begin();
    }
  }
}
