/*
 * Builds small map files byte by byte and checks what readMapFile makes of them, including files
 * that it must refuse. createFile writes numbers with the low byte first and fills the fields that
 * the reader skips with 9.
 */
import { expect, it } from 'vitest';
import { readMapFile } from './map-file';

/** A map of 2 × 2 cells: one is blocked, one translucent, and two are in area 3. */
const CELLS = [1, 2, 12, 13];
/**
 * Pairs of area number and flag, where only 1 allows fights. The second pair for area 3 replaces
 * the first, so 3 ends as false but keeps its place before 0.
 */
const AREAS = [3, 1, 0, 0, 3, 2];

function createFile(version: number, { columns = 2, areaCount = AREAS.length / 2, areas = AREAS } = {}): ArrayBuffer {
  const low = (value: number) => [value & 255, value >> 8];
  const extension = version === 7 ? [9, 9, 9, 9] : [];
  const sizes = [120, 120, 512, 512, columns, 2].flatMap(low);
  const reserved = [9, 9, 9, 9, 9];
  const bytes = [...low(version), ...extension, ...sizes, ...reserved, ...low(areaCount), ...areas, ...CELLS];
  return Uint8Array.from(bytes).buffer;
}

it.each([5, 7])('reads version %i', (version) => {
  const { areas, grid, ...sizes } = readMapFile(createFile(version));
  expect(sizes).toEqual({ imageWidth: 120, imageHeight: 120, tileWidth: 512, tileHeight: 512 });
  expect([...areas]).toEqual([
    [3, false],
    [0, false],
  ]);
  // The lowest two bits are flags and the rest is the area: 13 is 3 * 4 + 1, a blocked cell in
  // area 3.
  expect([grid.isBlocked(0, 0), grid.isTranslucent(1, 0), grid.areaOf(0, 1), grid.isBlocked(1, 1)]).toEqual([
    true,
    true,
    3,
    true,
  ]);
});

it('reads a map without areas', () => {
  const { areas, grid } = readMapFile(createFile(5, { areaCount: 0, areas: [] }));
  expect(areas.size).toBe(0);
  expect(grid.isTranslucent(1, 0)).toBe(true);
});

it.each([
  ['without a size', createFile(5, { columns: 0 })],
  ['too short for its cells', createFile(5, { columns: 3 })],
  ['with more areas than it holds', createFile(5, { areaCount: 900 })],
  ['with less than no areas', createFile(5, { areaCount: 0xffff })],
  ['cut off in its head', createFile(5).slice(0, 9)],
])('refuses a file %s', (_, file) => {
  expect(() => readMapFile(file)).toThrow();
});
