import type { Point } from '../geometry/thing-utils';

/** Seconds that a speed counts in: 200 are so many pixels in one second. */
const TIME_UNIT = 1;
/** Legs without any length must not keep a frame from ending. */
const MOST_LEGS = 8;

/** Moves an entity in a straight line, at a steady pace. */
export class ActionComponentEx {
  onMoveUpdate?: (px: number, py: number) => void;
  /** May begin the next leg, which then goes on with what is left of the frame. */
  onActionEnd?: (px: number, py: number) => void;
  isMoving = false;
  readonly target = { x: 0, y: 0 };
  private readonly from = { x: 0, y: 0 };
  private duration = 0;
  private passed = 0;

  constructor(private readonly place: Readonly<Point>) {}

  /** In so many units of time, from where it is. */
  move2Pos(duration: number, { x, y }: Point): void {
    const { from, place, target } = this;
    from.x = place.x;
    from.y = place.y;
    target.x = x;
    target.y = y;
    this.duration = duration * TIME_UNIT;
    this.passed = 0;
    this.isMoving = true;
  }

  /** So many times as fast from now on. */
  hurry(times: number): void {
    if (this.isMoving) this.move2Pos((this.duration - this.passed) / TIME_UNIT / times, this.target);
  }

  /** Stays where it is, without telling anybody. */
  stopMove(): void {
    this.isMoving = false;
  }

  onFrame(seconds: number): void {
    let left = seconds;
    for (let leg = 0; this.isMoving && left >= 0 && leg < MOST_LEGS; leg++) left = this.advance(left);
  }

  dispose(): void {
    this.stopMove();
    this.onMoveUpdate = this.onActionEnd = undefined;
  }

  /** The seconds that are left when it arrives, else −1. */
  private advance(seconds: number): number {
    const { from, target, duration } = this;
    this.passed += seconds;
    if (this.passed < duration) {
      const part = this.passed / duration;
      this.onMoveUpdate?.(from.x + (target.x - from.x) * part, from.y + (target.y - from.y) * part);
      return -1;
    }
    this.isMoving = false;
    const left = this.passed - duration;
    this.onActionEnd?.(target.x, target.y);
    return left;
  }
}
