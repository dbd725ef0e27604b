/** One below the other, so that lines that cross the screen never lie upon each other. */
export const LANES = 4;
export const LANE_HEIGHT = 44;
/** Between two lines of a lane. */
const GAP = 48;

/**
 * All lines move equally fast. So it is enough to know, for each lane, how far they must have gone until the next one
 * has room.
 */
export class Lanes {
  private readonly free = new Array<number>(LANES).fill(0);

  /** Of so many lanes it gives the first with room for it, and keeps that for it; −1 when there is none. */
  take(gone: number, width: number, height: number, lanes = LANES): number {
    const count = Math.min(Math.max(1, Math.ceil(height / LANE_HEIGHT)), LANES);
    const isFree = (first: number) => this.free.slice(first, first + count).every((from) => from <= gone);
    const lane = this.free.findIndex((_, first) => first + count <= lanes && isFree(first));
    if (lane >= 0) this.free.fill(gone + width + GAP, lane, lane + count);
    return lane;
  }
}
