import { g_cell_step, type Point } from '../geometry/thing-utils';
import { Bresenham } from './bresenham';
import { MapGrid } from './map-grid';
import { OpenCells } from './open-cells';

const STRAIGHT = 10;
const DIAGONAL = 14;
/** A goal that can't be reached becomes the nearest cell that can, at most so many cells away. */
const SPARE = 5;
/** Puts the way that is left behind the whole way in one number. */
const WHOLE = 2 ** 20;

const UNSEEN = 0;
const OPEN = 1;
const CLOSED = 2;

/** Finds ways round what is blocked. */
export class AStarPath {
  /** Its arrays serve all searches, as long as they are large enough. */
  private static last?: AStarPath;
  private readonly states: Uint8Array;
  private readonly costs: Int32Array;
  /** The cell before each one on the way. */
  private readonly before: Int32Array;
  private readonly ranks: Float64Array;
  private readonly open: OpenCells;
  private grid = MapGrid.current;
  private goal: Point = { x: 0, y: 0 };

  private constructor(cells: number) {
    this.states = new Uint8Array(cells);
    this.costs = new Int32Array(cells);
    this.before = new Int32Array(cells);
    this.ranks = new Float64Array(cells);
    this.open = new OpenCells(this.ranks);
  }

  /** The cells where the walk turns, and its end; nothing when there is no way. It may begin on a blocked cell. */
  static find(from: Point, to: Point, grid = MapGrid.current): Point[] | undefined {
    if (!grid.has(from.x, from.y)) return undefined;
    const cells = grid.columns * grid.rows;
    if (!AStarPath.last || AStarPath.last.states.length < cells) AStarPath.last = new AStarPath(cells);
    return AStarPath.last.search(from, to, grid);
  }

  private search(from: Point, to: Point, grid: MapGrid): Point[] | undefined {
    this.grid = grid;
    this.goal = to;
    this.states.fill(UNSEEN);
    this.open.clear();
    const start = this.indexOf(from.x, from.y);
    const goal = grid.has(to.x, to.y) ? this.indexOf(to.x, to.y) : -1;
    this.reach(start, from.x, from.y, 0, start);
    let cell = this.open.take();
    while (cell !== -1 && cell !== goal) {
      this.goOn(cell);
      cell = this.open.take();
    }
    const end = cell === -1 ? this.nearest() : cell;
    return end === -1 ? undefined : this.straighten(start, end);
  }

  private indexOf(x: number, y: number): number {
    return y * this.grid.columns + x;
  }

  private pointOf(cell: number): Point {
    return { x: cell % this.grid.columns, y: Math.floor(cell / this.grid.columns) };
  }

  private goOn(cell: number): void {
    const { grid, costs, states } = this;
    const x = cell % grid.columns;
    const y = (cell - x) / grid.columns;
    states[cell] = CLOSED;
    for (let dir = 0; dir < 8; dir++) {
      const dx = g_cell_step[dir]![0];
      const dy = g_cell_step[dir]![1];
      if (grid.isBlocked(x + dx, y + dy)) continue;
      const isDiagonal = dir % 2 === 1;
      if (isDiagonal && (grid.isBlocked(x + dx, y) || grid.isBlocked(x, y + dy))) continue;
      const next = this.indexOf(x + dx, y + dy);
      const cost = costs[cell]! + (isDiagonal ? DIAGONAL : STRAIGHT);
      if (states[next] === UNSEEN || (states[next] === OPEN && cost < costs[next]!)) {
        this.reach(next, x + dx, y + dy, cost, cell);
      }
    }
  }

  private reach(cell: number, x: number, y: number, cost: number, before: number): void {
    const width = Math.abs(this.goal.x - x);
    const height = Math.abs(this.goal.y - y);
    const left = STRAIGHT * Math.max(width, height) + (DIAGONAL - STRAIGHT) * Math.min(width, height);
    this.states[cell] = OPEN;
    this.costs[cell] = cost;
    this.before[cell] = before;
    this.ranks[cell] = (cost + left) * WHOLE + left;
    this.open.put(cell);
  }

  /** Of the cells that were reached, the one nearest to the goal; -1 when all are too far. */
  private nearest(): number {
    const { goal, grid, states, costs } = this;
    let best = -1;
    let bestRank = Number.POSITIVE_INFINITY;
    for (let dy = -SPARE; dy <= SPARE; dy++) {
      for (let dx = -SPARE; dx <= SPARE; dx++) {
        const distance = dx * dx + dy * dy;
        if (distance > SPARE * SPARE || grid.isBlocked(goal.x + dx, goal.y + dy)) continue;
        const cell = this.indexOf(goal.x + dx, goal.y + dy);
        const rank = distance * WHOLE + costs[cell]!;
        if (states[cell] !== CLOSED || rank >= bestRank) continue;
        best = cell;
        bestRank = rank;
      }
    }
    return best;
  }

  /** Makes each leg as long as it can be: only the cells where the walk turns are left. */
  private straighten(start: number, end: number): Point[] {
    const cells: Point[] = [];
    for (let cell = end; cell !== start; cell = this.before[cell]!) cells.push(this.pointOf(cell));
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
