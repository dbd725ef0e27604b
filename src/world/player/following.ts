import type { Point } from '../geometry/thing-utils';
import type { Goal, Steering } from './steering';

/** Cells: so far away he sets out, so near he stops. */
const FAR = 3;
const NEAR = 2;
/** Seconds between two looks at the leader. */
const PAUSE = 0.3;

/** Keeps the player's character near somebody. */
export class Following {
  private pause = 0;
  private goal?: Goal;

  constructor(private readonly steering: Steering) {}

  /** Once a frame, with the cells of both; nobody leads him when there is no leader. */
  update(seconds: number, { x, y }: Point, leader?: Point): void {
    this.pause -= seconds;
    if (this.pause > 0) return;
    this.pause = PAUSE;
    const goal = this.steering.isWalkingTo(this.goal) ? this.goal : undefined;
    const distance = leader ? Math.max(Math.abs(leader.x - x), Math.abs(leader.y - y)) : 0;
    if (distance <= (goal ? NEAR : FAR)) {
      if (goal) this.steering.stop();
    } else if (leader && (goal?.cell.x !== leader.x || goal.cell.y !== leader.y)) {
      this.goal = { cell: { x: leader.x, y: leader.y }, onArrival() {} };
      this.steering.walkTo(this.goal);
    }
  }
}
