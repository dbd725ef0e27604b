import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Thing, WalkPoint } from './thing';

/** Message about an entity that starts to walk, or stops. A stop has one point. */
export interface WalkMessage {
  /** Milliseconds on the clock of the entity's client. */
  time: number;
  points: readonly WalkPoint[];
  isStop: boolean;
}

interface DelayedWalk extends WalkMessage {
  due: number;
}

/** Milliseconds by which a message can be late without a visible halt, and the maximum delay of a message. */
const MAX_JITTER_MS = 120;
const MAX_DELAY_MS = 300;
/**
 * After its arrival at a point, an entity plays a message that is due within `MAX_EARLY_MS` at once. Otherwise it walks
 * on the spot for `WAITING_FOR_MESSAGE_MS`, until the next message comes.
 */
const MAX_EARLY_MS = 50;
const WAITING_FOR_MESSAGE_MS = 250;
/** Number of messages whose transmission times are stored. */
const MAX_STORED_TIMES = 20;

/**
 * Distances in pixels to the point where an entity has stopped. It slides there from a very short distance, walks from
 * a short one, and is put there from farther away.
 */
const MAX_SLIDE_DISTANCE = 30;
const MAX_WALK_DISTANCE = 120;
const SLIDE_SECONDS = 0.1;
/**
 * Distance in pixels up to which an entity returns to its path by walking. Entities that turn often leave their path.
 */
const MAX_PATH_DISTANCE = 300;

/**
 * Shows the walks of other entities. Messages arrive irregularly, and entities would halt and jump if each was played
 * at once. So messages are delayed until all have the same delay. In an arena, they arrive in time and aren't delayed.
 */
export class WalkReplay {
  private readonly delayedWalks: DelayedWalk[] = [];
  /** Time of arrival minus time of sending, for the latest messages. The two clocks may differ. */
  private readonly transmissionTimes: number[] = [];
  private stop?: WalkPoint;
  private walksOnSpotUntil = 0;

  constructor(private readonly thing: Thing) {}

  addWalk(walk: WalkMessage): void {
    const now = SvrTimeUtils.clientTime;
    this.delayedWalks.push({ ...walk, due: this.thing.isArena ? now : this.playTimeOf(walk, now) });
    this.onFrame();
  }

  onFrame(): void {
    const now = SvrTimeUtils.clientTime;
    // The clocks of other clients may send any value, even `NaN`.
    while (this.delayedWalks.length && !(this.delayedWalks[0]!.due > now)) this.playNext();
    if (!this.walksOnSpotUntil || this.walksOnSpotUntil > now) return;
    if (this.thing.actions.isTravelling) this.thing.doNextAction();
    this.walksOnSpotUntil = 0;
  }

  /** Plays all delayed messages at once, because something has happened after them. */
  flush(): void {
    while (this.delayedWalks.length) this.playNext();
    this.walksOnSpotUntil = 0;
  }

  /** Whether the entity is on the last pixels before it stops. */
  get isStopping(): boolean {
    const { isMoving, target } = this.thing.actionComp;
    return isMoving && this.isStopAt(target.x, target.y);
  }

  /** Called on arrival at a point. Returns whether the entity stops there. */
  stopAt(px: number, py: number): boolean {
    const { stop, thing } = this;
    if (!stop || !this.isStopAt(px, py)) return false;
    this.stop = undefined;
    // The entity may have begun another action on the way.
    if (thing.actions.isTravelling) thing.notifyForceStopMove(stop.x, stop.y);
    return true;
  }

  /** Called at the end of a path. Returns whether the entity continues to walk. */
  continueWalk(): boolean {
    const now = SvrTimeUtils.clientTime;
    if (this.delayedWalks.length && this.delayedWalks[0]!.due <= now + MAX_EARLY_MS) {
      this.playNext();
      return true;
    }
    if (this.walksOnSpotUntil) return false;
    this.walksOnSpotUntil = now + WAITING_FOR_MESSAGE_MS;
    return true;
  }

  private playTimeOf({ time }: WalkMessage, now: number): number {
    this.transmissionTimes.push(now - time);
    if (this.transmissionTimes.length > MAX_STORED_TIMES) this.transmissionTimes.shift();
    return Math.min(time + Math.min(...this.transmissionTimes) + MAX_JITTER_MS, now + MAX_DELAY_MS);
  }

  private isStopAt(px: number, py: number): boolean {
    return this.stop?.px === px && this.stop.py === py;
  }

  private playNext(): void {
    const { points, isStop } = this.delayedWalks.shift()!;
    const [start] = points;
    this.stop = undefined;
    this.walksOnSpotUntil = 0;
    if (!start) return;
    if (isStop) {
      this.stopEntity(start);
      return;
    }
    this.thing.removeAllWallPath();
    if (this.distanceTo(start) > MAX_PATH_DISTANCE) this.thing.setPositionByMove(start.px, start.py);
    this.thing.addWalkPath(points);
  }

  private stopEntity(place: WalkPoint): void {
    const { thing } = this;
    const distance = this.distanceTo(place);
    thing.removeAllWallPath();
    // An entity that can't move stays exactly where it was stopped.
    if (distance < 1 || distance > MAX_WALK_DISTANCE || !thing.canMove()) {
      thing.setPositionByMove(place.px, place.py);
      thing.notifyForceStopMove(place.x, place.y);
      return;
    }
    if (distance > MAX_SLIDE_DISTANCE && !thing.isDead()) thing.walkTo(place);
    else thing.actionComp.move2Pos(SLIDE_SECONDS, { x: place.px, y: place.py });
    this.stop = place;
  }

  private distanceTo({ px, py }: WalkPoint): number {
    const { x, y } = this.thing.node;
    return Math.hypot(px - x, py - y);
  }
}
