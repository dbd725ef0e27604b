import { CELL_SIZE } from '../../../src/world/geometry/thing-utils.ts';

export { CELL_SIZE as CELL };

export interface Cell {
  x: number;
  y: number;
}

/** Height in map pixels of a rock face below the edge of raised ground. */
export const ROCK_FACE_HEIGHT = 100;

export const centre = (cell: number) => cell * CELL_SIZE + CELL_SIZE / 2;

const BLOCKED = 1;
const TRANSLUCENT = 2;
const AREA_SHIFT = 2;

/**
 * Cells of a map, one byte each, row by row from the top left. Bit 0: blocked; bit 1: translucent; the bits above hold
 * the area.
 */
export class Grid {
  readonly cells: Uint8Array;

  constructor(
    readonly cols: number,
    readonly rows: number,
  ) {
    this.cells = new Uint8Array(cols * rows);
  }

  has = (x: number, y: number) => x >= 0 && y >= 0 && x < this.cols && y < this.rows;
  index = (x: number, y: number) => y * this.cols + x;
  isFree = (x: number, y: number) => this.has(x, y) && !(this.cells[this.index(x, y)]! & BLOCKED);

  block(x: number, y: number): void {
    if (this.has(x, y)) this.cells[this.index(x, y)]! |= BLOCKED;
  }

  /** Frees a cell behind something tall. Characters there are drawn half transparent. */
  open(x: number, y: number): void {
    this.cells[this.index(x, y)] = TRANSLUCENT;
  }

  setArea(x: number, y: number, area: number): void {
    this.cells[this.index(x, y)]! |= area << AREA_SHIFT;
  }

  neighbours({ x, y }: Cell): Cell[] {
    const cells = [
      { x: x + 1, y },
      { x: x - 1, y },
      { x, y: y + 1 },
      { x, y: y - 1 },
    ];
    return cells.filter((cell) => this.has(cell.x, cell.y));
  }

  *all(): Generator<Cell> {
    for (let y = 0; y < this.rows; y++) for (let x = 0; x < this.cols; x++) yield { x, y };
  }

  /**
   * Returns a function that tells whether a cell can be reached. A diagonal step needs both cells beside it to be free,
   * so it opens no new path.
   */
  reachableFrom({ x, y }: Cell): (x: number, y: number) => boolean {
    const reached = new Uint8Array(this.cells.length);
    const open = this.isFree(x, y) ? [{ x, y }] : [];
    if (open.length) reached[this.index(x, y)] = 1;
    for (let cell = open.pop(); cell; cell = open.pop()) {
      for (const next of this.neighbours(cell)) {
        if (!this.isFree(next.x, next.y) || reached[this.index(next.x, next.y)]) continue;
        reached[this.index(next.x, next.y)] = 1;
        open.push(next);
      }
    }
    return (atX, atY) => this.has(atX, atY) && reached[this.index(atX, atY)] === 1;
  }
}
