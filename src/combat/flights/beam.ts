import type { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { Point } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { type Course, Flight } from './flight';

/** The bone that is the far end of a beam. */
const TIP = 'kongzhidian';

export const isBeam = ({ skeleton }: EffectSpineComponent): boolean => skeleton.findBone(TIP) !== null;

/** Lays a beam from one point of its layer to another. */
export function stretch({ node, skeleton }: EffectSpineComponent, from: Point, to: Point, size: number): void {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  node.position.set(from.x, from.y);
  node.rotation = Math.atan2(dy, dx);
  node.scale.set(size);
  skeleton.placeBone(TIP, { x: Math.hypot(dx, dy) / size, y: 0 });
}

export interface Tie extends Course {
  target: Thing;
}

/** Grows from one to another, and then stays on both, wherever they go. */
export abstract class Beam<Its extends Tie = Tie> extends Flight<Its> {
  /** Pixels a second until it has reached the other one. */
  protected readonly speed: number = 1000;
  /** As it set out. */
  private length = 0;

  protected abstract findEnds(): readonly [from: Point, to: Point];

  protected override setOut(): void {
    // There is nothing to see, and still something that ends with it.
    if (!isBeam(this.effect)) this.effect.node.alpha = 0;
  }

  protected override move(passed: number): boolean {
    const { sight, target } = this.course;
    if (!sight.thing.isValid || !target.isValid) return false;
    const [from, to] = this.findEnds();
    this.length ||= Math.hypot(to.x - from.x, to.y - from.y) || 1;
    const part = Math.min(1, (passed * this.speed) / this.length);
    stretch(this.effect, from, { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part }, this.size);
    this.sort(Math.max(sight.thing.node.y, target.node.y));
    return true;
  }
}
