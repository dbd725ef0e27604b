import type { Point } from '../../../src/world/geometry/thing-utils.ts';

const distance = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y);

/** A walk at an even pace over the pixels of a map. Who stands has a way of one point. */
export class Way {
  /** In milliseconds, like the start. */
  readonly end: number;

  constructor(
    readonly points: readonly Point[],
    /** Pixels a second. */
    readonly speed = 0,
    readonly start = 0,
  ) {
    const length = points.reduce((sum, point, i) => sum + distance(points[i - 1] ?? point, point), 0);
    this.end = length ? start + (length / speed) * 1000 : start;
  }

  /** What is behind him and what is ahead. Both hold the place where he is. */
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

  placeAt(now: number): Point {
    return now >= this.end ? this.points.at(-1)! : this.splitAt(now).ahead[0]!;
  }

  /** He stands still from now on. */
  haltAt(now: number): Way {
    return new Way([this.placeAt(now)]);
  }

  /** How far a place lies from what he has walked so far. */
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
