import type { Point } from '../geometry/thing-utils';

/** Seconds to which a speed refers: 200 means 200 pixels in one second. */
const SPEED_UNIT_SECONDS = 1;
/** Maximum number of legs in one frame, so that legs without any length can't go on forever. */
const MAX_LEGS_PER_FRAME = 8;

/** Moves an entity in a straight line at a constant speed. */
export class ActionComponentEx {
  onMoveUpdate?: (px: number, py: number) => void;
  /** Called on arrival. It may start the next leg, which uses the rest of the frame. */
  onActionEnd?: (px: number, py: number) => void;
  isMoving = false;
  readonly target = { x: 0, y: 0 };
  private readonly from = { x: 0, y: 0 };
  private duration = 0;
  private passedSeconds = 0;

  constructor(private readonly place: Readonly<Point>) {}

  /** Moves from the current position to a point, in `duration` units of time. */
  move2Pos(duration: number, { x, y }: Point): void {
    const { from, place, target } = this;
    from.x = place.x;
    from.y = place.y;
    target.x = x;
    target.y = y;
    this.duration = duration * SPEED_UNIT_SECONDS;
    this.passedSeconds = 0;
    this.isMoving = true;
  }

  /** Multiplies the speed of the current move. */
  multiplySpeed(times: number): void {
    if (this.isMoving) this.move2Pos((this.duration - this.passedSeconds) / SPEED_UNIT_SECONDS / times, this.target);
  }

  /** Stops the move without calling `onActionEnd`. */
  stopMove(): void {
    this.isMoving = false;
  }

  onFrame(seconds: number): void {
    let left = seconds;
    for (let leg = 0; this.isMoving && left >= 0 && leg < MAX_LEGS_PER_FRAME; leg++) left = this.continueMove(left);
  }

  dispose(): void {
    this.stopMove();
    this.onMoveUpdate = this.onActionEnd = undefined;
  }

  /** Continues the move. Returns the seconds that are left on arrival, or -1 before that. */
  private continueMove(seconds: number): number {
    const { from, target, duration } = this;
    this.passedSeconds += seconds;
    if (this.passedSeconds < duration) {
      const part = this.passedSeconds / duration;
      this.onMoveUpdate?.(from.x + (target.x - from.x) * part, from.y + (target.y - from.y) * part);
      return -1;
    }
    this.isMoving = false;
    const left = this.passedSeconds - duration;
    this.onActionEnd?.(target.x, target.y);
    return left;
  }
}
