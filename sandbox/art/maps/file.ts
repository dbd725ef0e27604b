import { CELL, type Grid } from './grid.ts';

export const TILE = 512;

/** Fights between players are allowed in the areas that say so. */
type Areas = readonly { id: number; pvp: boolean }[];

/** A map's file, little-endian. */
export function mapFile(grid: Grid, areas: Areas, version: number): Buffer {
  const extended = version >= 6 && version <= 8;
  const file = Buffer.alloc((extended ? 25 : 21) + areas.length * 2 + grid.cells.length);
  let offset = file.writeInt16LE(version);
  if (extended) offset += 4;
  for (const value of [grid.cols * CELL, grid.rows * CELL, TILE, TILE, grid.cols, grid.rows])
    offset = file.writeUInt16LE(value, offset);
  offset += 5; // reserved
  offset = file.writeInt16LE(areas.length, offset);
  for (const { id, pvp } of areas) offset = file.writeUInt8(Number(pvp), file.writeUInt8(id, offset));
  file.set(grid.cells, offset);
  return file;
}
