/*
 * Checks sight lines, walking lines and path search on small maps drawn as text, and path search
 * again on random maps. createMap turns a drawing into a grid and a lookup from signs to cells, so
 * that the tables can name ends and turns by letter. The random test needs no drawn answer: it
 * compares each path with a plain flood fill by reachableCells.
 */
import { expect, it } from 'vitest';
import type { Point } from '../geometry/thing-utils';
import { AStarPath } from './a-star-path';
import { Bresenham } from './bresenham';
import { decodeCells, MapGrid } from './map-grid';

/** Creates a map from text: # is a blocked cell, letters name free cells, and digits name blocked ones. */
function createMap(...rows: string[]) {
  // The rows are joined into one array and the width comes from the first, so all rows of a map
  // need the same length.
  const cells = decodeCells(Uint8Array.from(rows.join(''), (sign) => Number(/[#\d]/.test(sign))));
  const at = (place: string): Point => {
    const y = rows.findIndex((row) => row.includes(place));
    return { x: rows[y]!.indexOf(place), y };
  };
  return { grid: new MapGrid(rows[0]!.length, rows.length, cells), at };
}

it.each([
  ['past a wall', 'ab', true, ['a...', '#...', '##.b']],
  ['through a wall', 'ab', false, ['a....', '####.', '..b..']],
  ['from a blocked cell to another', '12', true, ['#####', '1...2', '#####']],
  ['between two corners', 'ab', false, ['a#', '#b']],
  ['round one corner', 'ab', true, ['a#', '.b']],
])('looks %s', (_, ends, sees, rows) => {
  // Each pair is looked at from both ends, because checkPass must give the same answer either way.
  const { grid, at } = createMap(...rows);
  const [a, b] = [at(ends[0]!), at(ends[1]!)];
  expect([Bresenham.checkPass(a, b, grid), Bresenham.checkPass(b, a, grid)]).toEqual([sees, sees]);
});

it.each([
  ['straight over open ground', 'ab', 'b', ['a.......', '........', '.......b']],
  ['round a wall, but not through its corner', 'ab', 'xb', ['a..#...', '...#..b', '...x...']],
  ['to the shore of a lake', 'a1', 'x', ['a...x###', '....##1#', '....####']],
  ['out of a wall', '1b', 'xb', ['#1#', '.xb']],
  ['nowhere when the goal is too far behind a wall', 'ab', null, ['a.#......b']],
  ['no step when it is there', 'aa', '', ['a.']],
])('walks %s', (_, ends, turns, rows) => {
  const { grid, at } = createMap(...rows);
  const way = AStarPath.find(at(ends[0]!), at(ends[1]!), grid);
  // The expected turns leave out the start. An empty string means an empty path, while null means
  // that no path is found.
  expect(way ?? null).toEqual(turns === null ? null : [...turns].map(at));
});

it('finds a path whenever there is one, on any map', () => {
  // A fixed seed gives the same maps in each run, so a failing round can be repeated. The first
  // number is 7 * 16807 = 117649, which makes 5 + 9 = 14 columns.
  let seed = 7;
  const below = (end: number) => {
    seed = (seed * 16807) % 2147483647;
    return seed % end;
  };
  for (let round = 0; round < 150; round++) {
    const [columns, rows] = [5 + below(20), 5 + below(20)];
    const cells = Uint8Array.from({ length: columns * rows }, () => Number(below(10) < 4));
    const [from, to] = [0, 0].map(() => ({ x: below(columns), y: below(rows) })) as [Point, Point];
    // The start must be freed before decodeCells copies the bytes. The goal may stay blocked.
    cells[from.y * columns + from.x] = 0;
    const grid = new MapGrid(columns, rows, decodeCells(cells));
    const reached = reachableCells(grid, from);
    const distance = ({ x, y }: Point) => Math.hypot(x - to.x, y - to.y);
    const nearest = Math.min(...reached.map(distance));

    const way = AStarPath.find(from, to, grid);
    const end = way?.at(-1) ?? from;
    // A path must end as near to the goal as any reachable cell. Without a path, even the nearest
    // one must be more than 5 cells away.
    expect(way ? distance(end) : nearest > 5, `round ${round}`).toBe(way ? nearest : true);
    for (const [i, turn] of way?.entries() ?? [])
      expect(Bresenham.checkWalk(way![i - 1] ?? from, turn, grid)).toBe(true);
  }
});

/** All cells that can be reached from a cell. */
function reachableCells(grid: MapGrid, from: Point): Point[] {
  const reached = [from];
  const seen = new Set([`${from.x} ${from.y}`]);
  // The list grows while the loop runs over it, so it serves as the queue too.
  for (const { x, y } of reached) {
    // Four directions are enough, because checkWalk allows a diagonal step only if both cells
    // beside it are free.
    for (const [dx, dy] of [
      [1, 0],
      [-1, 0],
      [0, 1],
      [0, -1],
    ] as const) {
      const next = { x: x + dx, y: y + dy };
      if (grid.isBlocked(next.x, next.y) || seen.has(`${next.x} ${next.y}`)) continue;
      seen.add(`${next.x} ${next.y}`);
      reached.push(next);
    }
  }
  return reached;
}
