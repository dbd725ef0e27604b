import type { Point } from '../../world/geometry/thing-utils';
import type { Sight } from '../effects/kinds';
import { type Carried, type Course, Flight } from './flight';

/** Pixels from one effect to the next. */
const GAP = 120;

interface Mark extends Course {
  place: Point;
}

/** A part of a way, straight from one point to another. */
export interface Leg {
  from: Point;
  to: Point;
}

/** What somebody leaves behind as he rushes along a way: the skill's own effect, wherever he passes. */
export class SkillMulLineEffect extends Flight<Mark> {
  /** `seconds`: for each leg. */
  static playEff(sight: Carried & Pick<Sight, 'list'>, legs: readonly Leg[], seconds: number): void {
    if (!sight.thing.isValid) return;
    for (const [i, { from, to }] of legs.entries()) {
      const count = Math.max(1, Math.round(Math.hypot(to.x - from.x, to.y - from.y) / GAP));
      for (let at = 0; at < count; at++) {
        const part = at / count;
        const place = { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part };
        const wait = (i + part) * seconds;
        for (const entry of sight.list) new SkillMulLineEffect({ sight, entry, wait, place }).begin();
      }
    }
  }

  protected override setOut(): void {
    const { x, y } = this.course.place;
    this.effect.node.position.set(x, y);
    this.effect.node.scale.set(this.size);
    this.play(0);
  }

  /** It stays where it is until its model is done. */
  protected override move(): boolean {
    return true;
  }
}
