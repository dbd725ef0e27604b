import type { Point } from '../../../src/world/geometry/thing-utils.ts';

const distance = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y);

/** Walk along points of a map at a constant speed. A path with one point means standing still. */
export class WalkPath {
  /** Time of arrival in milliseconds, on the same clock as `start`. */
  readonly end: number;

  constructor(
    readonly points: readonly Point[],
    /** Speed in pixels per second. */
    readonly speed = 0,
    readonly start = 0,
  ) {
    const length = points.reduce((sum, point, i) => sum + distance(points[i - 1] ?? point, point), 0);
    this.end = length ? start + (length / speed) * 1000 : start;
  }

  /** Returns the points of the path behind and ahead of the position at `now`. Both lists contain this position. */
  splitAt(now: number): { behind: Point[]; ahead: Point[] } {
    const { points } = this;
    let left = (Math.max(0, now - this.start) / 1000) * this.speed;
    for (let i = 1; i < points.length; i++) {
      const [from, to] = [points[i - 1]!, points[i]!];
      const length = distance(from, to);
      if (left < length) {
        const place = { x: from.x + ((to.x - from.x) * left) / length, y: from.y + ((to.y - from.y) * left) / length };
        return { behind: [...points.slice(0, i), place], ahead: [place, ...points.slice(i)] };
      }
      left -= length;
    }
    return { behind: [...points], ahead: points.slice(-1) };
  }

  positionAt(now: number): Point {
    return now >= this.end ? this.points.at(-1)! : this.splitAt(now).ahead[0]!;
  }

  /** Returns a path that stops at the position at `now`. */
  haltAt(now: number): WalkPath {
    return new WalkPath([this.positionAt(now)]);
  }

  /** Returns the distance in pixels from a point to the part of the path that was already walked. */
  distanceBehind(place: Point, now: number): number {
    const { behind } = this.splitAt(now);
    return Math.min(...behind.map((point, i) => distanceToLeg(place, behind[i - 1] ?? point, point)));
  }
}

function distanceToLeg(place: Point, from: Point, to: Point): number {
  const [width, height] = [to.x - from.x, to.y - from.y];
  const along = ((place.x - from.x) * width + (place.y - from.y) * height) / (width ** 2 + height ** 2 || 1);
  const part = Math.min(1, Math.max(0, along));
  return distance(place, { x: from.x + width * part, y: from.y + height * part });
}
