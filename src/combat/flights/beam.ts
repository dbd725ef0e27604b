import type { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { Point } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { Flight, type FlightCourse } from './flight';

/** Bone at the far end of a beam. */
const BEAM_END_BONE = 'kongzhidian';

export const isBeam = ({ skeleton }: EffectSpineComponent): boolean => skeleton.findBone(BEAM_END_BONE) !== null;

/** Stretches a beam between two points of its layer. */
export function stretchBeam({ node, skeleton }: EffectSpineComponent, from: Point, to: Point, size: number): void {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  node.position.set(from.x, from.y);
  node.rotation = Math.atan2(dy, dx);
  node.scale.set(size);
  skeleton.placeBone(BEAM_END_BONE, { x: Math.hypot(dx, dy) / size, y: 0 });
}

export interface BeamCourse extends FlightCourse {
  target: Thing;
}

/** Beam that grows from one entity to another, and then connects them wherever they go. */
export abstract class Beam<Course extends BeamCourse = BeamCourse> extends Flight<Course> {
  /** Pixels per second at which the beam grows. */
  protected readonly speed: number = 1000;
  /** Distance between the two entities when the beam starts. */
  private length = 0;

  protected abstract findEnds(): readonly [from: Point, to: Point];

  protected override startFlight(): void {
    // A model without a beam isn't shown, but `onEnd` still waits for its end.
    if (!isBeam(this.effect)) this.effect.node.alpha = 0;
  }

  protected override move(passed: number): boolean {
    const { options, target } = this.course;
    if (!options.thing.isValid || !target.isValid) return false;
    const [from, to] = this.findEnds();
    this.length ||= Math.hypot(to.x - from.x, to.y - from.y) || 1;
    const part = Math.min(1, (passed * this.speed) / this.length);
    stretchBeam(
      this.effect,
      from,
      { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part },
      this.size,
    );
    this.updateDrawOrder(Math.max(options.thing.node.y, target.node.y));
    return true;
  }
}
