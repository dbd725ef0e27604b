import { CELL, type Grid } from './grid.ts';

export const TILE_SIZE = 512;

/** Areas of a map, and whether players can fight each other there. */
type Areas = readonly { id: number; pvp: boolean }[];

/** Encodes the file of a map, little-endian. */
export function encodeMapFile(grid: Grid, areas: Areas, version: number): Buffer {
  const extended = version >= 6 && version <= 8;
  const file = Buffer.alloc((extended ? 25 : 21) + areas.length * 2 + grid.cells.length);
  let offset = file.writeInt16LE(version);
  if (extended) offset += 4;
  for (const value of [grid.cols * CELL, grid.rows * CELL, TILE_SIZE, TILE_SIZE, grid.cols, grid.rows])
    offset = file.writeUInt16LE(value, offset);
  offset += 5; // reserved
  offset = file.writeInt16LE(areas.length, offset);
  for (const { id, pvp } of areas) offset = file.writeUInt8(Number(pvp), file.writeUInt8(id, offset));
  file.set(grid.cells, offset);
  return file;
}
