import type { Point } from '../geometry/thing-utils';

/**
 * Milliseconds between two messages while the joystick turns. Less if the character reaches the end of the reported leg
 * before.
 */
const REPORT_INTERVAL_MS = 200;

interface MoveReportSender {
  /** Client time in milliseconds. */
  now(): number;
  /** Speed in pixels of the map per second. */
  speed(): number;
  setOut(from: Point, to: Point): void;
  stop(at: Point): void;
}

/**
 * Reports the walks of the player's character to the server, with as few messages as others need to see him correctly.
 */
export class MoveReports {
  private reportedAt = Number.NEGATIVE_INFINITY;
  private reportInterval = REPORT_INTERVAL_MS;
  /** Destination that is still to be reported. */
  private pendingDestination?: Point;
  /** Whether the server believes that the character is walking. */
  private isReportedWalking = false;

  constructor(private readonly line: MoveReportSender) {}

  reportWalk(from: Point, to: Point, isSteered: boolean): void {
    if (isSteered && this.isWaiting) this.pendingDestination = to;
    else this.sendWalk(from, to);
  }

  /** Called once a frame, after the character has moved. */
  update(place: Point, isWalking: boolean): void {
    if (isWalking) {
      if (this.pendingDestination && !this.isWaiting) this.sendWalk(place, this.pendingDestination);
    } else if (this.isReportedWalking) {
      this.reset();
      this.line.stop(place);
    }
  }

  /** Drops pending reports. Called when the server has set the position, or takes no reports. */
  reset(): void {
    this.reportedAt = Number.NEGATIVE_INFINITY;
    this.pendingDestination = undefined;
    this.isReportedWalking = false;
  }

  private get isWaiting(): boolean {
    return this.line.now() - this.reportedAt < this.reportInterval;
  }

  private sendWalk(from: Point, to: Point): void {
    const { line } = this;
    this.reportedAt = line.now();
    this.reportInterval = Math.min(
      REPORT_INTERVAL_MS,
      (Math.hypot(to.x - from.x, to.y - from.y) / line.speed()) * 1000,
    );
    this.pendingDestination = undefined;
    this.isReportedWalking = true;
    line.setOut(from, to);
  }
}
