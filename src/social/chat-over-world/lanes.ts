/** Number of lanes, one below the other, on which lines cross the screen without overlapping. */
export const LANE_COUNT = 4;
export const LANE_HEIGHT = 44;
/** Pixels between two lines in a lane. */
const LINE_GAP = 48;

/**
 * Assigns lanes to the lines that cross the screen. All lines have the same speed: for each lane, it is enough to know
 * how far they must have moved until the next one fits.
 */
export class Lanes {
  private readonly freeFrom = new Array<number>(LANE_COUNT).fill(0);

  /**
   * Reserves the first lane with space for a line and returns its index; −1 if there is none. `gone`: pixels by which
   * all lines have moved.
   */
  reserveLane(gone: number, width: number, height: number, lanes = LANE_COUNT): number {
    const count = Math.min(Math.max(1, Math.ceil(height / LANE_HEIGHT)), LANE_COUNT);
    const isFree = (first: number) => this.freeFrom.slice(first, first + count).every((from) => from <= gone);
    const lane = this.freeFrom.findIndex((_, first) => first + count <= lanes && isFree(first));
    if (lane >= 0) this.freeFrom.fill(gone + width + LINE_GAP, lane, lane + count);
    return lane;
  }
}
