import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Thing, WalkPoint } from './thing';

/** Somebody sets out on a way, or stops: then it has one point. */
export interface Walk {
  /** Milliseconds on the clock of whoever moves. */
  time: number;
  points: readonly WalkPoint[];
  isStop: boolean;
}

interface Waiting extends Walk {
  due: number;
}

/** All in milliseconds. What comes late by up to so much is still in time. */
const RESERVE = 120;
const LONGEST_WAIT = 300;
/** Whoever has arrived takes what is nearly due at once, or walks on the spot for a moment until it comes. */
const EARLY = 50;
const PATIENCE = 250;
/** So many ways of messages are remembered. */
const MEMORY = 20;

/** In pixels of the map: so near he slides to where he stopped, so near he walks there, from farther away he is put. */
const SLIDE = 30;
const SHORT_WALK = 120;
const SLIDING = 0.1;
/** Who turns often strays from his way. From so near he gets back to it by walking on. */
const ASTRAY = 300;

/**
 * Shows how others walk. Messages come unevenly: played when they arrive, they would make them halt and jump. So each
 * waits until all have the same delay, and the walk gets its rhythm back. In an arena they come just in time.
 */
export class Replay {
  private readonly waiting: Waiting[] = [];
  /** Arrival minus departure, on two clocks that needn't agree. */
  private readonly ways: number[] = [];
  private stop?: WalkPoint;
  private marksTimeUntil = 0;

  constructor(private readonly thing: Thing) {}

  hear(walk: Walk): void {
    const now = SvrTimeUtils.clientTime;
    this.waiting.push({ ...walk, due: this.thing.isArena ? now : this.dueOf(walk, now) });
    this.onFrame();
  }

  onFrame(): void {
    const now = SvrTimeUtils.clientTime;
    // Other players' clocks may say anything, even what is no number.
    while (this.waiting.length && !(this.waiting[0]!.due > now)) this.playNext();
    if (!this.marksTimeUntil || this.marksTimeUntil > now) return;
    if (this.thing.actions.isTravelling) this.thing.doNextAction();
    this.marksTimeUntil = 0;
  }

  /** Something happens that came after all this. */
  flush(): void {
    while (this.waiting.length) this.playNext();
    this.marksTimeUntil = 0;
  }

  /** He is on the last pixels to where he has stopped. */
  get isStopping(): boolean {
    const { isMoving, target } = this.thing.actionComp;
    return isMoving && this.isStopAt(target.x, target.y);
  }

  /** Tells whether he stops where he has arrived. */
  stopAt(px: number, py: number): boolean {
    const { stop, thing } = this;
    if (!stop || !this.isStopAt(px, py)) return false;
    this.stop = undefined;
    // He may have begun something else on the way.
    if (thing.actions.isTravelling) thing.notifyForceStopMove(stop.x, stop.y);
    return true;
  }

  /** He has come to the end of a way. Tells whether he doesn't stand there. */
  goOn(): boolean {
    const now = SvrTimeUtils.clientTime;
    if (this.waiting.length && this.waiting[0]!.due <= now + EARLY) {
      this.playNext();
      return true;
    }
    if (this.marksTimeUntil) return false;
    this.marksTimeUntil = now + PATIENCE;
    return true;
  }

  private dueOf({ time }: Walk, now: number): number {
    this.ways.push(now - time);
    if (this.ways.length > MEMORY) this.ways.shift();
    return Math.min(time + Math.min(...this.ways) + RESERVE, now + LONGEST_WAIT);
  }

  private isStopAt(px: number, py: number): boolean {
    return this.stop?.px === px && this.stop.py === py;
  }

  private playNext(): void {
    const { points, isStop } = this.waiting.shift()!;
    const [start] = points;
    this.stop = undefined;
    this.marksTimeUntil = 0;
    if (!start) return;
    if (isStop) {
      this.halt(start);
      return;
    }
    this.thing.removeAllWallPath();
    if (this.distanceTo(start) > ASTRAY) this.thing.setPositionByMove(start.px, start.py);
    this.thing.addWalkPath(points);
  }

  private halt(place: WalkPoint): void {
    const { thing } = this;
    const distance = this.distanceTo(place);
    thing.removeAllWallPath();
    // Who is held fast is held just there.
    if (distance < 1 || distance > SHORT_WALK || !thing.canMove()) {
      thing.setPositionByMove(place.px, place.py);
      thing.notifyForceStopMove(place.x, place.y);
      return;
    }
    if (distance > SLIDE && !thing.isDead()) thing.walkTo(place);
    else thing.actionComp.move2Pos(SLIDING, { x: place.px, y: place.py });
    this.stop = place;
  }

  private distanceTo({ px, py }: WalkPoint): number {
    const { x, y } = this.thing.node;
    return Math.hypot(px - x, py - y);
  }
}
