const BLOCKED_BIT = 1;
const TRANSLUCENT_BIT = 2;
const AREA_SHIFT = 2;

const UNKNOWN_MAP_SIZE = 256;
const emptyCells = new Uint8Array(UNKNOWN_MAP_SIZE ** 2);

/** Data of all cells, row by row from the upper left. */
export interface Cells {
  /** 1: nobody can enter the cell or see through it. */
  blocked: Uint8Array;
  /** 1: something tall covers the cell, so that entities on it are drawn translucent. */
  translucent: Uint8Array;
  /** Number of the area to which the cell belongs. */
  areas: Uint8Array;
}

/** Decodes the cells of a map file. No other code knows how they are stored. */
export const decodeCells = (bytes: Uint8Array): Cells => ({
  blocked: bytes.map((byte) => byte & BLOCKED_BIT),
  translucent: bytes.map((byte) => (byte & TRANSLUCENT_BIT ? 1 : 0)),
  areas: bytes.map((byte) => byte >> AREA_SHIFT),
});

/** Grid of a map. Everything outside it is blocked. */
export class MapGrid {
  /** Grid for a map without a file. All cells are free, because the server checks each walk anyway. */
  static readonly unknown = new MapGrid(UNKNOWN_MAP_SIZE, UNKNOWN_MAP_SIZE, {
    blocked: emptyCells,
    translucent: emptyCells,
    areas: emptyCells,
  });
  /** Grid of the map on which the player is. */
  static current = MapGrid.unknown;

  constructor(
    readonly columns: number,
    readonly rows: number,
    private readonly cells: Cells,
  ) {}

  has(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.columns && y < this.rows;
  }

  isBlocked(x: number, y: number): boolean {
    return !this.has(x, y) || this.cells.blocked[y * this.columns + x] === 1;
  }

  isTranslucent(x: number, y: number): boolean {
    return this.has(x, y) && this.cells.translucent[y * this.columns + x] === 1;
  }

  areaOf(x: number, y: number): number {
    return this.has(x, y) ? this.cells.areas[y * this.columns + x]! : 0;
  }
}
