import { frameCounter } from '../frame';

let paceCount = 0;

/** Decides in which frames figures get a new pose. Figures that move together share a `Pace`. */
export class Pace {
  /**
   * Updates the pose in every second frame only, for characters in a crowd. Half of them have their turn in one frame,
   * half in the next.
   */
  isCalm = false;
  private readonly turn = paceCount++ % 2;

  /** `isCulled`: the owner hides these figures outside of the view, so that they needn't check it themselves. */
  constructor(readonly isCulled = false) {}

  get isDue(): boolean {
    return !this.isCalm || frameCounter.count % 2 === this.turn;
  }
}
