import type { Point } from '../geometry/thing-utils';

/** Milliseconds between two messages while the stick turns, unless he is at the end of what he has told before that. */
const PAUSE = 200;

interface Line {
  /** Milliseconds. */
  now(): number;
  /** Pixels of the map in a second. */
  speed(): number;
  setOut(from: Point, to: Point): void;
  stop(at: Point): void;
}

/** Tells the server where the player's character goes: as seldom as others can still follow him. */
export class MoveReports {
  private toldAt = Number.NEGATIVE_INFINITY;
  private pause = PAUSE;
  /** Where he goes by now, as soon as it may be told. */
  private news?: Point;
  /** The server believes that he walks. */
  private isWalking = false;

  constructor(private readonly line: Line) {}

  setOut(from: Point, to: Point, isSteered: boolean): void {
    if (isSteered && this.isPausing) this.news = to;
    else this.tell(from, to);
  }

  /** Once a frame, after he has moved. */
  update(place: Point, isWalking: boolean): void {
    if (isWalking) {
      if (this.news && !this.isPausing) this.tell(place, this.news);
    } else if (this.isWalking) {
      this.forget();
      this.line.stop(place);
    }
  }

  /** The server knows where he is, or doesn't want to any more. */
  forget(): void {
    this.toldAt = Number.NEGATIVE_INFINITY;
    this.news = undefined;
    this.isWalking = false;
  }

  private get isPausing(): boolean {
    return this.line.now() - this.toldAt < this.pause;
  }

  private tell(from: Point, to: Point): void {
    const { line } = this;
    this.toldAt = line.now();
    this.pause = Math.min(PAUSE, (Math.hypot(to.x - from.x, to.y - from.y) / line.speed()) * 1000);
    this.news = undefined;
    this.isWalking = true;
    line.setOut(from, to);
  }
}
