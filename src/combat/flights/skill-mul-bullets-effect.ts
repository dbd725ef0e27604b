import type { Point } from '../../world/geometry/thing-utils';
import type { Sight } from '../effects/kinds';
import type { SkillEffectEntry } from '../skills/skill-table';
import { Bolt } from './bolt';
import { handOf } from './places';
import { arc } from './ways';

const SPEED = 1200;
/** How far each of them is aside of the straight line when it is half way there. */
const FAN = [-190, -95, 0, 95, 190];

/** Bolts that spread like a fan and meet at their target. */
export class SkillMulBulletsEffect {
  static play(sight: Sight, entry: SkillEffectEntry, goal: Point, onLanded: () => void): void {
    let flying = FAN.length;
    const onEnd = () => {
      if (--flying === 0) onLanded();
    };
    for (const aside of FAN) {
      new Bolt({ sight, entry, onEnd, findWay: () => arc(handOf(sight.thing), goal, SPEED, aside) }).begin();
    }
  }
}
