import { Flight, type FlightCourse } from './flight';
import type { FlightPath } from './flight-paths';

interface BoltCourse extends FlightCourse {
  /** Finds the path of the projectile. Called when it starts. */
  findPath: () => FlightPath;
}

/** Projectile that points in the direction of its flight. */
export class Bolt extends Flight<BoltCourse> {
  protected override readonly orderOffset = 100;
  private path!: FlightPath;

  protected override startFlight(): void {
    this.path = this.course.findPath();
    this.play(-1);
  }

  protected override move(passed: number): boolean {
    const to = this.path(passed);
    if (!to) return false;
    const { node } = this.effect;
    if (passed > 0) {
      const dx = to.x - node.x;
      node.rotation = Math.atan2(to.y - node.y, dx);
      // Mirrored when flying to the left, so that the light in its picture always comes from above.
      node.scale.set(this.size, dx < 0 ? -this.size : this.size);
    }
    node.position.set(to.x, to.y);
    return true;
  }
}
