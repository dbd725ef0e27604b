import type { Point } from '../../world/geometry/thing-utils';
import { Thing } from '../../world/things/thing';
import type { Sight } from '../effects/kinds';
import { Beam, isBeam } from './beam';
import { chestOf } from './places';

/** Seconds, and how often it flares up meanwhile. */
const LENGTH = 0.3;
const FLARES = 2;

/** What a monster strikes with from afar. */
export class SkillDragLightEffect extends Beam {
  protected override readonly speed = Number.POSITIVE_INFINITY;

  static play(sight: Sight): void {
    const { thing, list, to, onEnd } = sight;
    const [entry] = list;
    if (thing.isValid && to instanceof Thing && entry) {
      new SkillDragLightEffect({ sight, entry, onEnd, target: to }).begin();
    }
  }

  protected override setOut(): void {
    this.play(-1);
    super.setOut();
  }

  protected override move(passed: number): boolean {
    const { effect } = this;
    if (isBeam(effect)) effect.node.alpha = Math.abs(Math.sin((passed / LENGTH) * FLARES * Math.PI)) ** 0.5;
    return passed < LENGTH && super.move(passed || Number.EPSILON);
  }

  protected override findEnds(): readonly [Point, Point] {
    const { sight, target } = this.course;
    return [chestOf(sight.thing), chestOf(target)];
  }
}
