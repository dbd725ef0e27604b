import type { Point } from '../geometry/thing-utils';
import type { Steering, WalkGoal } from './steering';

/** Distances in cells from the leader at which the character starts to follow, and at which he stops. */
const START_FOLLOWING_DISTANCE = 3;
const STOP_FOLLOWING_DISTANCE = 2;
/** Seconds between two checks where the leader is. */
const LEADER_CHECK_SECONDS = 0.3;

/** Keeps the player's character near another player. */
export class Following {
  private untilCheck = 0;
  private goal?: WalkGoal;

  constructor(private readonly steering: Steering) {}

  /**
   * Called once a frame, with the cells of the character and the leader. `leader`: `undefined` if he follows nobody.
   */
  update(seconds: number, { x, y }: Point, leader?: Point): void {
    this.untilCheck -= seconds;
    if (this.untilCheck > 0) return;
    this.untilCheck = LEADER_CHECK_SECONDS;
    const goal = this.steering.isWalkingTo(this.goal) ? this.goal : undefined;
    const distance = leader ? Math.max(Math.abs(leader.x - x), Math.abs(leader.y - y)) : 0;
    if (distance <= (goal ? STOP_FOLLOWING_DISTANCE : START_FOLLOWING_DISTANCE)) {
      if (goal) this.steering.stop();
    } else if (leader && (goal?.cell.x !== leader.x || goal.cell.y !== leader.y)) {
      this.goal = { cell: { x: leader.x, y: leader.y }, onArrival() {} };
      this.steering.walkTo(this.goal);
    }
  }
}
