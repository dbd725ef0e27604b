import { type AnswerId, MsgId, type PartialAnswerBody, type Requests } from '../../../src/net/message-proto.ts';
import { CELL_SIZE, type Point, ThingUtils } from '../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../src/world/grid/a-star-path.ts';
import type { MapGrid } from '../../../src/world/grid/map-grid.ts';
import { isLineFree } from '../../../src/world/player/free-way.ts';
import { type Being, standingPathAt } from './beings/being.ts';
import { WalkPath } from './walk-path.ts';

interface Walker extends Being {
  push<N extends AnswerId>(id: N, body: PartialAnswerBody<N>): void;
}

/** Pixels by which a position reported by the client may differ from the expected position. */
const POSITION_TOLERANCE = 3 * CELL_SIZE;
/**
 * Seconds of walking that a client may report at once, as messages can arrive together; and the factor by which a
 * player may seem to be too fast.
 */
const MAX_BURST_SECONDS = 1;
const SPEED_TOLERANCE = 1.2;
/** Milliseconds after a correction in which the player has to start from the corrected cell. */
const CORRECTION_MS = 2000;
/**
 * Milliseconds after a restart of the map in which the player has to start from the first cell. Reports from before the
 * restart can't arrive later.
 */
const RESTART_MS = 5000;

const distance = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y);
const cellOf = ({ x, y }: Point) => ThingUtils.pixesPos2LogicPos(x, y);
const isSame = (a: Point, b: Point) => a.x === b.x && a.y === b.y;

/**
 * Checks the moves that a player's client reports. Possible moves are sent to other players; after an impossible move
 * the player is put back.
 */
export class MoveValidator {
  /** Difference between the player's clock and the server's clock, in milliseconds. */
  private clockOffset = 0;
  /** Pixels that the player may have walked ahead of what the server expects. */
  private distanceBudget = Number.POSITIVE_INFINITY;
  private budgetAt = 0;
  /** Whether a player who has died or is held has already reported the point where the character stopped. */
  private hasReportedStop = false;
  /** Cell from which the player has to start after a correction, and the time until which this is required. */
  private correction?: { cell: Point; end: number };
  /** Whether the map was restarted and the player hasn't moved since. */
  isMapRestarted = false;

  constructor(private readonly walker: Walker) {}

  clockAt(now: number): number {
    return now + this.clockOffset;
  }

  /** Ends a correction, as the server has put the player at a new position. */
  acceptNewPosition(isElsewhere = false): void {
    this.correction = undefined;
    if (isElsewhere) this.isMapRestarted = false;
  }

  /** Ignores reports from before the restart: the player is in another copy of the same map now. */
  restartMap(cell: Point, now: number): void {
    this.correction = { cell, end: now + RESTART_MS };
    this.isMapRestarted = true;
  }

  handleMove(id: 13 | 14, { mapId, time, points }: Requests[13], now: number): void {
    const { walker, correction } = this;
    if (mapId !== walker.region.mapId || !this.mayMove(id)) return;
    this.clockOffset = time - now;
    const places = points.slice(0, id === MsgId.C2S_13 ? undefined : 1).map(({ px, py }) => ({ x: px, y: py }));
    const [first] = places;
    const isAnswer = id === MsgId.C2S_13 && first && correction && isSame(cellOf(first), correction.cell);
    if (correction && now < correction.end && !isAnswer) return;
    this.correction = undefined;
    if (!first || !this.isPossible([first, ...places.slice(1)], now)) {
      this.putBack(now);
      return;
    }
    this.isMapRestarted = false;
    walker.path = new WalkPath(places, walker.speed, now);
    walker.region.sendToViewers(walker, id, walker.describeMove(places, now));
  }

  /**
   * Whether a player may move now. A player who has died or is held may once report where the character stopped, as
   * this point is a little farther on the player's screen. Moves that were sent before may still arrive.
   */
  private mayMove(id: 13 | 14): boolean {
    const isStuck = this.walker.isDead || this.walker.isHeld;
    const isLastWord = isStuck && id === MsgId.C2S_14 && !this.hasReportedStop;
    this.hasReportedStop = isStuck && (this.hasReportedStop || isLastWord);
    return !isStuck || isLastWord;
  }

  private isPossible(places: readonly [Point, ...Point[]], now: number): boolean {
    const { path: way, region } = this.walker;
    const [first] = places;
    const place = way.positionAt(now);
    const expected = distance(way.points[0]!, place);
    this.refillBudget(expected, now);
    const rest = this.distanceBudget + expected - distance(way.points[0]!, first);
    const isRight =
      places.every(({ x, y }) => Number.isFinite(x + y)) &&
      rest >= 0 &&
      way.distanceBehind(first, now) <= POSITION_TOLERANCE &&
      hasPathAround(place, first, region.grid) &&
      places.every((next, i) => isLineFree(places[i - 1] ?? next, next, region.grid));
    if (isRight) this.distanceBudget = rest;
    return isRight;
  }

  /** Refills the distance budget. Only walking ahead of the expected position uses up the budget. */
  private refillBudget(walked: number, now: number): void {
    const { speed } = this.walker;
    // A player whose speed was just reduced learns of it late.
    const most = Math.max(speed * MAX_BURST_SECONDS, POSITION_TOLERANCE);
    this.distanceBudget = Math.min(
      most,
      this.distanceBudget + (speed * SPEED_TOLERANCE * (now - this.budgetAt)) / 1000 - walked,
    );
    this.budgetAt = now;
  }

  private putBack(now: number): void {
    const { walker } = this;
    const cell = walker.cellAt(now);
    this.correction = { cell, end: now + CORRECTION_MS };
    walker.path = standingPathAt(cell);
    walker.push(MsgId.S2C_19, { id: walker.id, ...cell });
    walker.region.sendToViewers(walker, MsgId.S2C_14, walker.describeMove(walker.path.points, now));
  }
}

/** Whether the player can have walked from one point to the other without crossing a wall, perhaps around a corner. */
function hasPathAround(from: Point, to: Point, grid: MapGrid): boolean {
  if (isLineFree(from, to, grid)) return true;
  const [start, end] = [cellOf(from), cellOf(to)];
  const turns = AStarPath.find(start, end, grid) ?? [];
  const cells = turns.reduce((sum, turn, i) => sum + distance(turns[i - 1] ?? start, turn), 0);
  return isSame(turns.at(-1) ?? start, end) && cells * CELL_SIZE <= 2 * POSITION_TOLERANCE;
}
