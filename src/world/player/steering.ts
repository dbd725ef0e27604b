import { CELL, type Point, ThingUtils } from '../geometry/thing-utils';
import { AStarPath } from '../grid/a-star-path';
import { Bresenham } from '../grid/bresenham';
import { isWayFree } from './free-way';
import { isFreeAhead, type Leg, legAlong } from './legs';
import { talkingPlace } from './talking-place';

/** The player's character, as far as the rules have to know him. All places are pixels of the map. */
export interface Walker {
  readonly place: Readonly<Point>;
  /** Nothing holds him. */
  readonly canWalk: boolean;
  readonly isWalking: boolean;
  /** A dash takes him somewhere, or is about to: the server may have him there already. */
  readonly isDashing: boolean;
  /** He does nothing that he would have to break off. */
  readonly isStanding: boolean;
  /** Sets out at once, and calls `next` when he is there. */
  walk(to: Point, isSteered: boolean): void;
  stand(): void;
  turnTo(point: Point): void;
  /** A leg of his way is over. */
  onLegEnd(): void;
  /** The player has steered him onto another cell. */
  onEnter(cell: Point): void;
}

/** Where he walks by himself. */
export interface Goal {
  readonly cell: Point;
  /** Somebody stands there: he stops beside him and turns to him. */
  readonly isTaken?: boolean;
  /** As soon as the goal is that near and can be seen, he has arrived: a squared distance in pixels of the map. */
  readonly range?: number;
  onArrival(cell: Point): void;
  /** There is no way any more. */
  onLost?(): void;
}

/** A new leg begins when the stick has turned by 5°, or when so much of the running one is done. */
const TURN = Math.cos((5 / 180) * Math.PI);
const DONE = 0.6;
/** So many pixels between two looks at the ground under his feet. */
const STRIDE = CELL / 4;
/** Seconds in which the server may put him back only once: after that there is no use in trying again. */
const RETRY = 2;

const cellOf = ({ x, y }: Point): Point => ThingUtils.pixesPos2LogicPos(x, y);
const middleOf = ({ x, y }: Point): Point => ThingUtils.logicPos2PixesPos(x, y);
const distance = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);
const between = (a: Point, b: Point, part: number): Point => ({
  x: a.x + (b.x - a.x) * part,
  y: a.y + (b.y - a.y) * part,
});

/** Decides where the player's character goes: after the stick as long as it is held, else on his way to a goal. */
export class Steering {
  /** Where the stick points, with the length 1. */
  private stick?: Point;
  /** Where it pointed when the running leg began, and where that was. */
  private heading: Point = { x: 0, y: 0 };
  private start: Point = { x: 0, y: 0 };
  private leg?: Leg;

  private goal?: Goal;
  /** Where he turns, and where he stops in the end. */
  private way: Point[] = [];
  private reached?: Goal;
  /** Where he is sent meanwhile he goes after his dash. */
  private isWaiting = false;
  private sincePutBack = Number.POSITIVE_INFINITY;
  /** Where he was in the last frame. */
  private last: Point = { x: 0, y: 0 };

  constructor(private readonly walker: Walker) {}

  get isSteered(): boolean {
    return this.stick !== undefined;
  }

  /** He is on his way, or has just arrived. */
  get hasGoal(): boolean {
    return (this.goal ?? this.reached) !== undefined;
  }

  isWalkingTo(goal?: Goal): boolean {
    return goal !== undefined && goal === this.goal;
  }

  /** He follows the stick until `release`, also while it rests. */
  steer({ x, y }: Point): void {
    const length = Math.hypot(x, y);
    if (!length) return;
    const isNew = !this.stick;
    this.stick = { x: x / length, y: y / length };
    this.forgetGoal();
    const hasTurned = this.stick.x * this.heading.x + this.stick.y * this.heading.y < TURN;
    const { isWalking, isStanding } = this.walker;
    if (isNew || (hasTurned && (isWalking || isStanding))) this.run();
  }

  release(): void {
    if (!this.stick) return;
    this.stick = undefined;
    this.halt();
  }

  /** Sets out for a goal. False when he can't get there. */
  walkTo(goal: Goal): boolean {
    this.forgetGoal();
    const way = this.walker.canWalk ? this.findWay(goal) : undefined;
    if (!way) {
      this.halt();
      return false;
    }
    // A finger may still rest on the stick. As soon as it moves, it leads him again.
    this.stick = undefined;
    this.goal = goal;
    this.way = way;
    if (this.waits()) return true;
    if (!way.length || this.isInRange(goal)) this.arrive();
    else this.walker.walk(way[0]!, false);
    return true;
  }

  /** Gives up his goal and stands. */
  stop(): void {
    if (!this.hasGoal) return;
    this.forgetGoal();
    this.halt();
  }

  /** Whatever he did is over. Whether he walks on at once. */
  next(): boolean {
    if (this.isWaiting) this.setOut();
    else if (this.stick) this.run();
    else if (this.goal) this.goOn(this.goal);
    return this.walker.isWalking;
  }

  /** Once a frame, after he has moved. */
  update(seconds: number): void {
    this.sincePutBack += seconds;
    if (!this.walker.canWalk) this.halt();
    else if (this.isWaiting) this.setOut();
    else if (this.stick) this.watchStick();
    else if (this.goal) this.watchGoal(this.goal);
    this.noteCells();
    this.tellArrival();
  }

  /** The server has put him where he is now. */
  putBack(): void {
    const { goal, sincePutBack } = this;
    this.settle();
    this.sincePutBack = 0;
    if (this.stick) this.run();
    else if (goal && (sincePutBack < RETRY || !this.walkTo(goal))) this.lose(goal);
  }

  /** He has come to where he is now without walking there. */
  settle(): void {
    const { x, y } = this.walker.place;
    this.last = { x, y };
  }

  private waits(): boolean {
    this.isWaiting = this.walker.isDashing;
    return this.isWaiting;
  }

  private setOut(): void {
    const { goal } = this;
    if (this.waits()) return;
    if (this.stick) this.run();
    else if (goal && !this.walkTo(goal)) this.lose(goal);
  }

  // After the stick

  private run(): void {
    const { stick, walker } = this;
    if (!stick || !walker.canWalk || this.waits()) return;
    const { x, y } = walker.place;
    this.heading = stick;
    this.start = { x, y };
    this.leg = legAlong(this.start, stick);
    if (this.leg) {
      walker.walk(this.leg.end, true);
    } else {
      this.halt();
      walker.turnTo({ x: x + stick.x, y: y + stick.y });
    }
  }

  private watchStick(): void {
    const { walker, leg, stick } = this;
    const isOver = walker.isWalking && leg && stick && this.isOver(leg, stick);
    if (isOver || walker.isStanding) this.run();
  }

  /** Along a wall he goes only until it ends; before one, there is nothing beyond the end of the leg. */
  private isOver({ end, isSliding, isCut }: Leg, stick: Point): boolean {
    const { place } = this.walker;
    if (isSliding && isFreeAhead(place, stick)) return true;
    return !isCut && distance(this.start, place) >= DONE * distance(this.start, end);
  }

  /** In a long frame he may have run over a whole cell. */
  private noteCells(): void {
    const { last, stick, walker } = this;
    const steps = Math.ceil(distance(last, walker.place) / STRIDE);
    let before = cellOf(last);
    for (let step = 1; stick && step <= steps; step++) {
      const cell = cellOf(between(last, walker.place, step / steps));
      if (cell.x !== before.x || cell.y !== before.y) walker.onEnter(cell);
      before = cell;
    }
    this.settle();
  }

  // To a goal

  private findWay({ cell, isTaken }: Goal): Point[] | undefined {
    const { place } = this.walker;
    const beside = isTaken ? talkingPlace(cell, cellOf(place)) : undefined;
    const way = AStarPath.find(cellOf(place), beside ?? cell)?.map(middleOf);
    if (!way?.length) return way;
    // The way begins in the middle of his cell. From beside it he cuts across, as early as no corner stands between.
    const [first, middle] = [way[0]!, middleOf(cellOf(place))];
    let part = 1;
    while (!isWayFree(place, between(middle, first, part))) part /= 2;
    if (part < 1) way.unshift(between(middle, first, part));
    if (isTaken && !beside) stopBefore(middleOf(cell), place, way);
    return way;
  }

  private goOn(goal: Goal): void {
    const { walker, way } = this;
    if (way[0] && distance(walker.place, way[0]) < 1) {
      way.shift();
      walker.onLegEnd();
    }
    if (!way[0]) this.arrive();
    else if (!walker.canWalk) return;
    else if (isWayFree(walker.place, way[0])) walker.walk(way[0], false);
    // A blow has thrown him aside.
    else if (!this.walkTo(goal)) this.lose(goal);
  }

  private watchGoal(goal: Goal): void {
    if (this.isInRange(goal)) this.arrive();
    else if (this.walker.isStanding) this.goOn(goal);
  }

  private isInRange({ range = 0, cell }: Goal): boolean {
    const { place } = this.walker;
    return distance(place, middleOf(cell)) ** 2 <= range && Bresenham.checkPass(cellOf(place), cell);
  }

  private arrive(): void {
    this.reached = this.goal;
    this.goal = undefined;
    this.halt();
  }

  /** He stands by now, so that he can be sent on at once. */
  private tellArrival(): void {
    const { reached, walker } = this;
    if (!reached) return;
    this.reached = undefined;
    if (reached.isTaken) walker.turnTo(middleOf(reached.cell));
    reached.onArrival(reached.isTaken ? reached.cell : cellOf(walker.place));
  }

  private halt(): void {
    if (this.walker.isWalking) this.walker.stand();
  }

  private forgetGoal(): void {
    this.goal = this.reached = undefined;
  }

  private lose(goal: Goal): void {
    this.forgetGoal();
    goal.onLost?.();
  }
}

/** Whoever stands on the goal keeps his cell: the way ends on the one before. */
function stopBefore(goal: Point, place: Point, way: Point[]): void {
  const end = way.at(-1)!;
  if (distance(end, goal) > 1) return;
  way.pop();
  const before = way.at(-1) ?? place;
  const length = Math.max(Math.abs(end.x - before.x), Math.abs(end.y - before.y));
  if (length > CELL) way.push(between(end, before, CELL / length));
}
