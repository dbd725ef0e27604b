const BLOCKED = 1;
const TRANSLUCENT = 2;
const AREA_SHIFT = 2;

const UNKNOWN_SIDE = 256;
const nothing = new Uint8Array(UNKNOWN_SIDE ** 2);

/** What is known of each cell, row by row from the upper left. */
export interface Cells {
  /** 1: nobody walks on it or sees through it. */
  blocked: Uint8Array;
  /** 1: whoever stands on it is half hidden by something tall. */
  translucent: Uint8Array;
  /** The number of its area. */
  areas: Uint8Array;
}

/** The only place that knows how a map file packs its cells. */
export const decodeCells = (bytes: Uint8Array): Cells => ({
  blocked: bytes.map((byte) => byte & BLOCKED),
  translucent: bytes.map((byte) => (byte & TRANSLUCENT ? 1 : 0)),
  areas: bytes.map((byte) => byte >> AREA_SHIFT),
});

/** The cells of a map. Outside of it everything is blocked. */
export class MapGrid {
  /** For a map without a file: all cells are free, since the server decides anyway. */
  static readonly unknown = new MapGrid(UNKNOWN_SIDE, UNKNOWN_SIDE, {
    blocked: nothing,
    translucent: nothing,
    areas: nothing,
  });
  /** Of the map that the player is on. */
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
