/*
 * Carries a simulated player in straight lines at a constant speed. `walk` sets a target and
 * reports it, and each call of `frame` moves the place towards that target, then updates the
 * steering and the reports with the result. Nothing moves between calls of `frame`.
 */
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { MoveReports } from '../../../../src/world/player/move-reports.ts';
import { Steering, type Walker } from '../../../../src/world/player/steering.ts';
import { inPixels } from './guest.ts';

const PIXELS_PER_SECOND = 200;

/** Simulated client whose player steers left and right with a finger. Reports moves as the real client does. */
export class Runner implements Walker {
  readonly canWalk = true;
  readonly isDashing = false;
  readonly place: Point;
  readonly steering = new Steering(this);
  private readonly reports: MoveReports;
  private target?: Point;

  constructor(cell: Point, line: Omit<ConstructorParameters<typeof MoveReports>[0], 'speed'>) {
    this.place = inPixels(cell);
    this.reports = new MoveReports({ ...line, speed: () => PIXELS_PER_SECOND });
  }

  get isWalking(): boolean {
    return this.target !== undefined;
  }

  get isStanding(): boolean {
    return !this.isWalking;
  }

  walk(to: Point, isSteered: boolean): void {
    this.target = to;
    // The place is copied because `frame` changes that same object later.
    this.reports.reportWalk({ ...this.place }, to, isSteered);
  }

  stand(): void {
    this.target = undefined;
  }

  frame(seconds: number): void {
    const { place, target } = this;
    if (target) {
      const [width, height] = [target.x - place.x, target.y - place.y];
      // Share of the remaining way covered in this frame, capped so that he stops on the target:
      // 0.1 seconds make 20 pixels, so 80 pixels left give 0.25, and 10 left give 1.
      const part = Math.min(1, (PIXELS_PER_SECOND * seconds) / Math.hypot(width, height));
      place.x += width * part;
      place.y += height * part;
      if (part === 1) {
        this.target = undefined;
        this.steering.continueWalk();
      }
    }
    this.steering.update(seconds);
    this.reports.update({ ...place }, this.isWalking);
  }

  turnTo(): void {}
  onLegEnd(): void {}
  onEnter(): void {}
}
