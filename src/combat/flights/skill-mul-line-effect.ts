import type { Point } from '../../world/geometry/thing-utils';
import type { EffectOptions } from '../effects/kinds';
import { Flight, type FlightCourse, type FlightEffectOptions } from './flight';

/** Pixels from one effect to the next. */
const DISTANCE_BETWEEN_EFFECTS = 120;

interface LineEffectCourse extends FlightCourse {
  place: Point;
}

/** Straight part of a path. */
export interface PathSegment {
  from: Point;
  to: Point;
}

/** Effects that a rushing monster leaves along its path. */
export class SkillMulLineEffect extends Flight<LineEffectCourse> {
  /** `seconds`: duration of each part of the path. */
  static playEff(
    options: FlightEffectOptions & Pick<EffectOptions, 'list'>,
    legs: readonly PathSegment[],
    seconds: number,
  ): void {
    if (!options.thing.isValid) return;
    for (const [i, { from, to }] of legs.entries()) {
      const count = Math.max(1, Math.round(Math.hypot(to.x - from.x, to.y - from.y) / DISTANCE_BETWEEN_EFFECTS));
      for (let at = 0; at < count; at++) {
        const part = at / count;
        const place = { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part };
        const wait = (i + part) * seconds;
        for (const entry of options.list) new SkillMulLineEffect({ options, entry, wait, place }).begin();
      }
    }
  }

  protected override startFlight(): void {
    const { x, y } = this.course.place;
    this.effect.node.position.set(x, y);
    this.effect.node.scale.set(this.size);
    this.play(0);
  }

  /** The effect stays in place until its animation has ended. */
  protected override move(): boolean {
    return true;
  }
}
