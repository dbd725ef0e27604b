/*
 * Checks the layout of each dungeon in `allDungeons`, raids included, as a test case of its own,
 * so new entries are covered without a change here.
 */
import { expect, it } from 'vitest';
import { allDungeons, type Dungeon } from './all-dungeons.ts';

/** Cells of rock or water between two rooms, so that players don't see into the next one. */
const MIN_DISTANCE = 6;

it.each([...allDungeons.values()])(
  '$name: rooms keep their distance, and each boss has room for his moves',
  (place: Dungeon) => {
    const { floors, rooms, entry, cols, rows } = place;
    const faults = floors.flatMap((one, i) => {
      // Looking only at later floors compares each pair once, and no floor with itself.
      const near = floors.slice(i + 1).filter((other) => {
        // Distance between the edges along one axis, negative if they overlap. Floors at x 18 and
        // 50 with widths 14 and 18 give 32 - 16 = 16.
        const gap = (axis: 'x' | 'y', length: 'width' | 'height') =>
          Math.abs(one[axis] - other[axis]) - (one[length] + other[length]) / 2;
        // The larger gap counts, since being apart along one axis is enough.
        return Math.max(gap('x', 'width'), gap('y', 'height')) < MIN_DISTANCE;
      });
      return near.map((other) => [one, other]);
    });
    expect(faults).toEqual([]);
    const small = rooms.filter(({ boss, width, height }) => boss && (width < 22 || height < 12));
    expect(small).toEqual([]);
    // A cell exactly on the edge of a room counts as inside it.
    const isEmpty = (at: typeof entry) =>
      rooms.every(({ x, y, width, height }) => Math.abs(at.x - x) > width / 2 || Math.abs(at.y - y) > height / 2);
    expect([isEmpty(entry), entry.x < cols, entry.y < rows]).toEqual([true, true, true]);
  },
);
