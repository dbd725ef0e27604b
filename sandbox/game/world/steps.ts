import { type AnswerGiven, type AnswerId, MsgId, type Requests } from '../../../src/net/message-proto.ts';
import { CELL, type Point, ThingUtils } from '../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../src/world/grid/a-star-path.ts';
import type { MapGrid } from '../../../src/world/grid/map-grid.ts';
import { isWayFree } from '../../../src/world/player/free-way.ts';
import { type Being, standingOn } from './beings/being.ts';
import { Way } from './way.ts';

interface Walker extends Being {
  push<N extends AnswerId>(id: N, body: AnswerGiven<N>): void;
}

/** Pixels by which he may be elsewhere than we think. */
const TOLERANCE = 3 * CELL;
/** Messages may come in a bunch: he can have walked for so many seconds, a little faster than he does. */
const LATENESS = 1;
const HASTE = 1.2;
/** Milliseconds in which whoever was put back has to set out from there. */
const PATIENCE = 2000;
/** The same for whoever begins anew: what he has said before is on its way no longer than that. */
const OLD_NEWS = 5000;

const distance = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y);
const cellOf = ({ x, y }: Point) => ThingUtils.pixesPos2LogicPos(x, y);
const isSame = (a: Point, b: Point) => a.x === b.x && a.y === b.y;

/** What a player says of his walks. Others hear of it when it can be true; else he is put back. */
export class Steps {
  /** His clock minus ours. */
  private lead = 0;
  /** Pixels that he may have walked by now. */
  private purse = Number.POSITIVE_INFINITY;
  private paidAt = 0;
  /** He was on his way when he died or was held, and has told where that was. */
  private isSettled = false;
  /** Where he has to begin after he was put back. */
  private correction?: { cell: Point; end: number };
  /** His map has begun anew, and he hasn't set out there yet. */
  isAnew = false;

  constructor(private readonly walker: Walker) {}

  clockAt(now: number): number {
    return now + this.lead;
  }

  /** He was put somewhere else, perhaps on another map, and may set out from there. */
  forget(isElsewhere = false): void {
    this.correction = undefined;
    if (isElsewhere) this.isAnew = false;
  }

  /** Where he is now has the same map as before: steps that he has taken there move him no more. */
  startOver(cell: Point, now: number): void {
    this.correction = { cell, end: now + OLD_NEWS };
    this.isAnew = true;
  }

  hear(id: 13 | 14, { mapId, time, points }: Requests[13], now: number): void {
    const { walker, correction } = this;
    if (mapId !== walker.region.mapId || !this.mayMove(id)) return;
    this.lead = time - now;
    const places = points.slice(0, id === MsgId.C2S_13 ? undefined : 1).map(({ px, py }) => ({ x: px, y: py }));
    const [first] = places;
    const isAnswer = id === MsgId.C2S_13 && first && correction && isSame(cellOf(first), correction.cell);
    if (correction && now < correction.end && !isAnswer) return;
    this.correction = undefined;
    if (!first || !this.isPossible([first, ...places.slice(1)], now)) {
      this.putBack(now);
      return;
    }
    this.isAnew = false;
    walker.way = new Way(places, walker.speed, now);
    walker.region.tell(walker, id, walker.describeMove(places, now));
  }

  /**
   * Whoever has fallen has one last word: on his own screen he has come a little farther than we saw. Steps that he took
   * before may still be on their way to us.
   */
  private mayMove(id: 13 | 14): boolean {
    const isStuck = this.walker.isDead || this.walker.isHeld;
    const isLastWord = isStuck && id === MsgId.C2S_14 && !this.isSettled;
    this.isSettled = isStuck && (this.isSettled || isLastWord);
    return !isStuck || isLastWord;
  }

  private isPossible(places: readonly [Point, ...Point[]], now: number): boolean {
    const { way, region } = this.walker;
    const [first] = places;
    const place = way.placeAt(now);
    const expected = distance(way.points[0]!, place);
    this.earn(expected, now);
    const rest = this.purse + expected - distance(way.points[0]!, first);
    const isRight =
      places.every(({ x, y }) => Number.isFinite(x + y)) &&
      rest >= 0 &&
      way.distanceBehind(first, now) <= TOLERANCE &&
      isWayRound(place, first, region.grid) &&
      places.every((next, i) => isWayFree(places[i - 1] ?? next, next, region.grid));
    if (isRight) this.purse = rest;
    return isRight;
  }

  /** The way that we saw him walk is paid for: only what he is ahead of it costs him something. */
  private earn(walked: number, now: number): void {
    const { speed } = this.walker;
    // Whoever has just been slowed down hears of it late.
    const most = Math.max(speed * LATENESS, TOLERANCE);
    this.purse = Math.min(most, this.purse + (speed * HASTE * (now - this.paidAt)) / 1000 - walked);
    this.paidAt = now;
  }

  private putBack(now: number): void {
    const { walker } = this;
    const cell = walker.cellAt(now);
    this.correction = { cell, end: now + PATIENCE };
    walker.way = standingOn(cell);
    walker.push(MsgId.S2C_19, { id: walker.id, ...cell });
    walker.region.tell(walker, MsgId.S2C_14, walker.describeMove(walker.way.points, now));
  }
}

/** Whether he can be there without having climbed over a wall. He may have gone round a corner meanwhile. */
function isWayRound(from: Point, to: Point, grid: MapGrid): boolean {
  if (isWayFree(from, to, grid)) return true;
  const [start, end] = [cellOf(from), cellOf(to)];
  const turns = AStarPath.find(start, end, grid) ?? [];
  const cells = turns.reduce((sum, turn, i) => sum + distance(turns[i - 1] ?? start, turn), 0);
  return isSame(turns.at(-1) ?? start, end) && cells * CELL <= 2 * TOLERANCE;
}
