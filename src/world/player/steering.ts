import { CELL_SIZE, type Point, ThingUtils } from '../geometry/thing-utils';
import { AStarPath } from '../grid/a-star-path';
import { Bresenham } from '../grid/bresenham';
import { isLineFree } from './free-way';
import { findTalkingCell } from './talking-place';
import { findWalkLeg, isFreeAhead, type WalkLeg } from './walk-leg';

/** The player's character, as `Steering` uses him. Positions are in pixels of the map. */
export interface Walker {
  readonly place: Readonly<Point>;
  readonly canWalk: boolean;
  readonly isWalking: boolean;
  /** Whether the character is dashing, or about to. The server may have him at the end of the dash already. */
  readonly isDashing: boolean;
  /** Whether the character is idle, so that walking interrupts nothing. */
  readonly isStanding: boolean;
  /** Starts to walk immediately. On arrival, `continueWalk` of `Steering` has to be called. */
  walk(to: Point, isSteered: boolean): void;
  stand(): void;
  turnTo(point: Point): void;
  /** Called at the end of each leg. */
  onLegEnd(): void;
  /** Called when the character enters another cell while the player steers. */
  onEnter(cell: Point): void;
}

/** Destination of an automatic walk. */
export interface WalkGoal {
  readonly cell: Point;
  /** Whether an NPC stands on the cell. The character then stops beside the NPC, and turns to him. */
  readonly isTaken?: boolean;
  /** Squared distance in pixels at which the character has arrived, if nothing blocks the view to the goal. */
  readonly range?: number;
  onArrival(cell: Point): void;
  /** Called when there is no path any more. */
  onLost?(): void;
}

/** A new leg begins when the joystick has turned by 5°, or when this part of the current leg is done. */
const MIN_TURN_COSINE = Math.cos((5 / 180) * Math.PI);
const LEG_RENEWAL_SHARE = 0.6;
/** Distance in pixels between two checks of the cell under the character. */
const CELL_CHECK_DISTANCE = CELL_SIZE / 4;
/** Seconds after a correction by the server in which a second one ends the walk. Trying again would be useless then. */
const RETRY_SECONDS = 2;

const cellOf = ({ x, y }: Point): Point => ThingUtils.pixesPos2LogicPos(x, y);
const cellCentre = ({ x, y }: Point): Point => ThingUtils.logicPos2PixesPos(x, y);
const distanceBetween = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);
const pointBetween = (a: Point, b: Point, part: number): Point => ({
  x: a.x + (b.x - a.x) * part,
  y: a.y + (b.y - a.y) * part,
});

/** Decides where the player's character walks: after the joystick while it is held, otherwise to a goal. */
export class Steering {
  /** Direction of the joystick, as a vector of length 1. */
  private stick?: Point;
  /** Direction of the joystick, and position of the character, when the current leg began. */
  private heading: Point = { x: 0, y: 0 };
  private start: Point = { x: 0, y: 0 };
  private leg?: WalkLeg;

  private goal?: WalkGoal;
  /** Points where the path turns, and its end. */
  private path: Point[] = [];
  private reachedGoal?: WalkGoal;
  /** Whether the character has to finish a dash before he walks on. */
  private isWaitingForDash = false;
  private secondsSinceCorrection = Number.POSITIVE_INFINITY;
  /** Position of the character in the previous frame. */
  private lastPosition: Point = { x: 0, y: 0 };

  constructor(private readonly walker: Walker) {}

  get isSteered(): boolean {
    return this.stick !== undefined;
  }

  /** Whether the character is walking to a goal, or has just arrived. */
  get hasGoal(): boolean {
    return (this.goal ?? this.reachedGoal) !== undefined;
  }

  isWalkingTo(goal?: WalkGoal): boolean {
    return goal !== undefined && goal === this.goal;
  }

  /** Follows the joystick in a direction, until `release` is called. */
  steer({ x, y }: Point): void {
    const length = Math.hypot(x, y);
    if (!length) return;
    const isNew = !this.stick;
    this.stick = { x: x / length, y: y / length };
    this.dropGoal();
    const hasTurned = this.stick.x * this.heading.x + this.stick.y * this.heading.y < MIN_TURN_COSINE;
    const { isWalking, isStanding } = this.walker;
    if (isNew || (hasTurned && (isWalking || isStanding))) this.startLeg();
  }

  release(): void {
    if (!this.stick) return;
    this.stick = undefined;
    this.stopWalking();
  }

  /** Walks to a goal. Returns false if there is no path. */
  walkTo(goal: WalkGoal): boolean {
    this.dropGoal();
    const way = this.walker.canWalk ? this.findPath(goal) : undefined;
    if (!way) {
      this.stopWalking();
      return false;
    }
    // A finger may still rest on the joystick. It steers again as soon as it moves.
    this.stick = undefined;
    this.goal = goal;
    this.path = way;
    if (this.checkForDash()) return true;
    if (!way.length || this.isInRange(goal)) this.arrive();
    else this.walker.walk(way[0]!, false);
    return true;
  }

  /** Drops the goal, and stops the character. */
  stop(): void {
    if (!this.hasGoal) return;
    this.dropGoal();
    this.stopWalking();
  }

  /** Called when an action of the character has ended. Returns whether he continues to walk. */
  continueWalk(): boolean {
    if (this.isWaitingForDash) this.walkOnAfterDash();
    else if (this.stick) this.startLeg();
    else if (this.goal) this.continueToGoal(this.goal);
    return this.walker.isWalking;
  }

  /** Called once a frame, after the character has moved. */
  update(seconds: number): void {
    this.secondsSinceCorrection += seconds;
    if (!this.walker.canWalk) this.stopWalking();
    else if (this.isWaitingForDash) this.walkOnAfterDash();
    else if (this.stick) this.watchStick();
    else if (this.goal) this.watchGoal(this.goal);
    this.reportEnteredCells();
    this.reportArrival();
  }

  /** Called when the server has corrected the position. */
  handleCorrection(): void {
    const { goal, secondsSinceCorrection: sincePutBack } = this;
    this.storePosition();
    this.secondsSinceCorrection = 0;
    if (this.stick) this.startLeg();
    else if (goal && (sincePutBack < RETRY_SECONDS || !this.walkTo(goal))) this.loseGoal(goal);
  }

  /** Called when the character was moved without walking. */
  storePosition(): void {
    const { x, y } = this.walker.place;
    this.lastPosition = { x, y };
  }

  private checkForDash(): boolean {
    this.isWaitingForDash = this.walker.isDashing;
    return this.isWaitingForDash;
  }

  private walkOnAfterDash(): void {
    const { goal } = this;
    if (this.checkForDash()) return;
    if (this.stick) this.startLeg();
    else if (goal && !this.walkTo(goal)) this.loseGoal(goal);
  }

  // Following the joystick

  private startLeg(): void {
    const { stick, walker } = this;
    if (!stick || !walker.canWalk || this.checkForDash()) return;
    const { x, y } = walker.place;
    this.heading = stick;
    this.start = { x, y };
    this.leg = findWalkLeg(this.start, stick);
    if (this.leg) {
      walker.walk(this.leg.end, true);
    } else {
      this.stopWalking();
      walker.turnTo({ x: x + stick.x, y: y + stick.y });
    }
  }

  private watchStick(): void {
    const { walker, leg, stick } = this;
    const isLegOver = walker.isWalking && leg && stick && this.needsNewLeg(leg, stick);
    if (isLegOver || walker.isStanding) this.startLeg();
  }

  /**
   * Whether a new leg has to begin. A leg along a wall ends with the wall, and one that ends at a wall can't be
   * extended.
   */
  private needsNewLeg({ end, isSliding, isCut }: WalkLeg, stick: Point): boolean {
    const { place } = this.walker;
    if (isSliding && isFreeAhead(place, stick)) return true;
    return !isCut && distanceBetween(this.start, place) >= LEG_RENEWAL_SHARE * distanceBetween(this.start, end);
  }

  /** Reports each cell that the character has entered. In a long frame, there may be several. */
  private reportEnteredCells(): void {
    const { lastPosition: last, stick, walker } = this;
    const steps = Math.ceil(distanceBetween(last, walker.place) / CELL_CHECK_DISTANCE);
    let before = cellOf(last);
    for (let step = 1; stick && step <= steps; step++) {
      const cell = cellOf(pointBetween(last, walker.place, step / steps));
      if (cell.x !== before.x || cell.y !== before.y) walker.onEnter(cell);
      before = cell;
    }
    this.storePosition();
  }

  // Walking to a goal

  private findPath({ cell, isTaken }: WalkGoal): Point[] | undefined {
    const { place } = this.walker;
    const beside = isTaken ? findTalkingCell(cell, cellOf(place)) : undefined;
    const way = AStarPath.find(cellOf(place), beside ?? cell)?.map(cellCentre);
    if (!way?.length) return way;
    // The path begins at the centre of the character's cell. He takes a shortcut to it, as far as no corner is in
    // between.
    const [first, middle] = [way[0]!, cellCentre(cellOf(place))];
    let part = 1;
    while (!isLineFree(place, pointBetween(middle, first, part))) part /= 2;
    if (part < 1) way.unshift(pointBetween(middle, first, part));
    if (isTaken && !beside) stopBeforeNpc(cellCentre(cell), place, way);
    return way;
  }

  private continueToGoal(goal: WalkGoal): void {
    const { walker, path: way } = this;
    if (way[0] && distanceBetween(walker.place, way[0]) < 1) {
      way.shift();
      walker.onLegEnd();
    }
    if (!way[0]) this.arrive();
    else if (!walker.canWalk) return;
    else if (isLineFree(walker.place, way[0])) walker.walk(way[0], false);
    // An attack has pushed the character aside.
    else if (!this.walkTo(goal)) this.loseGoal(goal);
  }

  private watchGoal(goal: WalkGoal): void {
    if (this.isInRange(goal)) this.arrive();
    else if (this.walker.isStanding) this.continueToGoal(goal);
  }

  private isInRange({ range = 0, cell }: WalkGoal): boolean {
    const { place } = this.walker;
    return distanceBetween(place, cellCentre(cell)) ** 2 <= range && Bresenham.checkPass(cellOf(place), cell);
  }

  private arrive(): void {
    this.reachedGoal = this.goal;
    this.goal = undefined;
    this.stopWalking();
  }

  /** Reports the arrival. The character stands already, so that he can be sent on immediately. */
  private reportArrival(): void {
    const { reachedGoal: reached, walker } = this;
    if (!reached) return;
    this.reachedGoal = undefined;
    if (reached.isTaken) walker.turnTo(cellCentre(reached.cell));
    reached.onArrival(reached.isTaken ? reached.cell : cellOf(walker.place));
  }

  private stopWalking(): void {
    if (this.walker.isWalking) this.walker.stand();
  }

  private dropGoal(): void {
    this.goal = this.reachedGoal = undefined;
  }

  private loseGoal(goal: WalkGoal): void {
    this.dropGoal();
    goal.onLost?.();
  }
}

/** Ends the path one cell before an NPC who stands on the goal. */
function stopBeforeNpc(goal: Point, place: Point, way: Point[]): void {
  const end = way.at(-1)!;
  if (distanceBetween(end, goal) > 1) return;
  way.pop();
  const before = way.at(-1) ?? place;
  const length = Math.max(Math.abs(end.x - before.x), Math.abs(end.y - before.y));
  if (length > CELL_SIZE) way.push(pointBetween(end, before, CELL_SIZE / length));
}
