import { g_cell_step, type Point } from '../geometry/thing-utils';
import { Bresenham } from './bresenham';
import { MapGrid } from './map-grid';
import { OpenCells } from './open-cells';

const STRAIGHT_COST = 10;
const DIAGONAL_COST = 14;
/** Maximum distance in cells between a destination that can't be reached and the cell where the path ends instead. */
const MAX_DISTANCE_TO_GOAL = 5;
/** Factor that combines two costs in one number, so that the first one always counts more. */
const COST_RANK_FACTOR = 2 ** 20;

const UNSEEN_CELL = 0;
const OPEN_CELL = 1;
const CLOSED_CELL = 2;

/** Finds paths around blocked cells. */
export class AStarPath {
  /** Instance of the latest search. It is reused as long as its arrays are large enough. */
  private static latestSearch?: AStarPath;
  private readonly states: Uint8Array;
  private readonly costs: Int32Array;
  /** Previous cell on the path to each cell. */
  private readonly previousCells: Int32Array;
  private readonly ranks: Float64Array;
  private readonly open: OpenCells;
  private grid = MapGrid.current;
  private goal: Point = { x: 0, y: 0 };

  private constructor(cells: number) {
    this.states = new Uint8Array(cells);
    this.costs = new Int32Array(cells);
    this.previousCells = new Int32Array(cells);
    this.ranks = new Float64Array(cells);
    this.open = new OpenCells(this.ranks);
  }

  /**
   * Returns the cells where the path turns, and its end. `undefined` if there is no path. The first cell may be
   * blocked.
   */
  static find(from: Point, to: Point, grid = MapGrid.current): Point[] | undefined {
    if (!grid.has(from.x, from.y)) return undefined;
    const cells = grid.columns * grid.rows;
    if (!AStarPath.latestSearch || AStarPath.latestSearch.states.length < cells)
      AStarPath.latestSearch = new AStarPath(cells);
    return AStarPath.latestSearch.search(from, to, grid);
  }

  private search(from: Point, to: Point, grid: MapGrid): Point[] | undefined {
    this.grid = grid;
    this.goal = to;
    this.states.fill(UNSEEN_CELL);
    this.open.clear();
    const start = this.indexOf(from.x, from.y);
    const goal = grid.has(to.x, to.y) ? this.indexOf(to.x, to.y) : -1;
    this.openCell(start, from.x, from.y, 0, start);
    let cell = this.open.takeFirst();
    while (cell !== -1 && cell !== goal) {
      this.expandCell(cell);
      cell = this.open.takeFirst();
    }
    const end = cell === -1 ? this.findNearestCell() : cell;
    return end === -1 ? undefined : this.straighten(start, end);
  }

  private indexOf(x: number, y: number): number {
    return y * this.grid.columns + x;
  }

  private pointOf(cell: number): Point {
    return { x: cell % this.grid.columns, y: Math.floor(cell / this.grid.columns) };
  }

  private expandCell(cell: number): void {
    const { grid, costs, states } = this;
    const x = cell % grid.columns;
    const y = (cell - x) / grid.columns;
    states[cell] = CLOSED_CELL;
    for (let dir = 0; dir < 8; dir++) {
      const dx = g_cell_step[dir]![0];
      const dy = g_cell_step[dir]![1];
      if (grid.isBlocked(x + dx, y + dy)) continue;
      const isDiagonal = dir % 2 === 1;
      if (isDiagonal && (grid.isBlocked(x + dx, y) || grid.isBlocked(x, y + dy))) continue;
      const next = this.indexOf(x + dx, y + dy);
      const cost = costs[cell]! + (isDiagonal ? DIAGONAL_COST : STRAIGHT_COST);
      if (states[next] === UNSEEN_CELL || (states[next] === OPEN_CELL && cost < costs[next]!)) {
        this.openCell(next, x + dx, y + dy, cost, cell);
      }
    }
  }

  private openCell(cell: number, x: number, y: number, cost: number, before: number): void {
    const width = Math.abs(this.goal.x - x);
    const height = Math.abs(this.goal.y - y);
    const left = STRAIGHT_COST * Math.max(width, height) + (DIAGONAL_COST - STRAIGHT_COST) * Math.min(width, height);
    this.states[cell] = OPEN_CELL;
    this.costs[cell] = cost;
    this.previousCells[cell] = before;
    this.ranks[cell] = (cost + left) * COST_RANK_FACTOR + left;
    this.open.addCell(cell);
  }

  /** Returns the cell nearest to the destination that was reached, or -1 if all are too far away. */
  private findNearestCell(): number {
    const { goal, grid, states, costs } = this;
    let best = -1;
    let bestRank = Number.POSITIVE_INFINITY;
    for (let dy = -MAX_DISTANCE_TO_GOAL; dy <= MAX_DISTANCE_TO_GOAL; dy++) {
      for (let dx = -MAX_DISTANCE_TO_GOAL; dx <= MAX_DISTANCE_TO_GOAL; dx++) {
        const distance = dx * dx + dy * dy;
        if (distance > MAX_DISTANCE_TO_GOAL * MAX_DISTANCE_TO_GOAL || grid.isBlocked(goal.x + dx, goal.y + dy))
          continue;
        const cell = this.indexOf(goal.x + dx, goal.y + dy);
        const rank = distance * COST_RANK_FACTOR + costs[cell]!;
        if (states[cell] !== CLOSED_CELL || rank >= bestRank) continue;
        best = cell;
        bestRank = rank;
      }
    }
    return best;
  }

  /** Shortens the path to the cells where it has to turn. */
  private straighten(start: number, end: number): Point[] {
    const cells: Point[] = [];
    for (let cell = end; cell !== start; cell = this.previousCells[cell]!) cells.push(this.pointOf(cell));
    cells.reverse();
    const turns: Point[] = [];
    for (let from = this.pointOf(start), next = 0; next < cells.length; next++) {
      next = cells.findLastIndex((cell, i) => i <= next || Bresenham.checkWalk(from, cell, this.grid));
      from = cells[next]!;
      turns.push(from);
    }
    return turns;
  }
}
