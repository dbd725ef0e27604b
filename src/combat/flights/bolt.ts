import { type Course, Flight } from './flight';
import type { Way } from './ways';

interface Shot extends Course {
  /** Chosen when it sets out. */
  findWay: () => Way;
}

/** Flies with its head in front. */
export class Bolt extends Flight<Shot> {
  protected override readonly lift = 100;
  private way!: Way;

  protected override setOut(): void {
    this.way = this.course.findWay();
    this.play(-1);
  }

  protected override move(passed: number): boolean {
    const to = this.way(passed);
    if (!to) return false;
    const { node } = this.effect;
    if (passed > 0) {
      const dx = to.x - node.x;
      node.rotation = Math.atan2(to.y - node.y, dx);
      // Its light comes from above, wherever it flies.
      node.scale.set(this.size, dx < 0 ? -this.size : this.size);
    }
    node.position.set(to.x, to.y);
    return true;
  }
}
