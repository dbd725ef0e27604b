import { frames } from '../frame';

let made = 0;

/** How often figures get a new pose. Those that move together share one. */
export class Pace {
  /** On every second frame only, as it does for somebody in a crowd: half of them on one frame, half on the next. */
  isCalm = false;
  private readonly turn = made++ % 2;

  /** `isCulled`: whoever moves them culls them beyond the view, so that they needn't look themselves. */
  constructor(readonly isCulled = false) {}

  get isDue(): boolean {
    return !this.isCalm || frames.count % 2 === this.turn;
  }
}
