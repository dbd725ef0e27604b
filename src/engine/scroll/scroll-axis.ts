import { easings } from '../easing';
import { Speedometer } from './speedometer';

/** Seconds in which a fling loses two thirds of its speed. */
const GLIDE_SECONDS = 0.5;
/** Strength with which the content is pulled to the position where it rests. */
const SPRING_STRENGTH = 10;
/** Part of the finger's movement that the content follows at first, when it is pulled beyond its ends. */
const OVERSCROLL_RATIO = 0.55;
/** Maximum number of milliseconds between two flings whose speeds add up. */
const FLING_INTERVAL_MS = 250;

/** Distance to the goal of a scroll movement, in design pixels, at which the content can already be tapped. */
const MAX_TAPPABLE_DISTANCE = 24;

/** Speeds, in design pixels per second. */
const speedLimits = {
  /** Slower movements end, as nobody would see them. */
  still: 20,
  /** If the content moves faster, a press stops it and taps nothing. */
  lively: 80,
  /** A faster finger turns a page, however short its movement was. */
  flick: 300,
  /** The speeds of successive flings that are faster add up. */
  bold: 1500,
  /** Maximum speed with which a fling hits an end. */
  impact: 2500,
  top: 15000,
};

/**
 * Returns the offset to which the content scrolls, given the one from which it started. Called in each frame, as
 * contents change.
 */
export type ScrollGoal = (from: number) => number;

interface AnimatedScroll {
  aim: ScrollGoal;
  from: number;
  seconds: number;
  passed: number;
  arrived: boolean;
}

const clamp = (value: number, low: number, high: number): number => Math.min(Math.max(value, low), high);

/** Scrolls content along one axis: by a finger, by its own momentum, or to a position. */
export class ScrollAxis {
  /** Position of the window on the content. Below 0 or above `limit` while the content is pulled beyond an end. */
  offset = 0;
  /** Smallest and largest offset. Infinite for endless content. */
  start = 0;
  limit = 0;
  /** Length of the window. */
  room = 0;
  /** Length of the content. */
  size = 0;
  /** Length of a page, for content that rests at whole pages only. 0: the content can rest anywhere. */
  pageSize = 0;
  /** Whether the content repeats without end in both directions. */
  isEndless = false;
  /** Whether the content follows the finger even if all of it is in view. */
  isLoose = false;
  /** Whether the end of the content stays in view when the content grows. */
  sticksToEnd = false;
  /** Speed with which the content scrolls by itself. */
  drift = 0;
  private velocity = 0;
  /** Offset at which the content is coming to rest. */
  private rest?: number;
  private journey?: AnimatedScroll;
  /**
   * Offset to which the finger has pulled the content, without the resistance beyond the ends. `undefined` if no finger
   * is down.
   */
  private pulled?: number;
  private held = { time: 0, offset: 0, velocity: 0, page: 0 };
  private readonly speedometer = new Speedometer();

  get isMovingFast(): boolean {
    return Math.abs(this.velocity) > speedLimits.lively || Math.abs(this.goal - this.offset) > MAX_TAPPABLE_DISTANCE;
  }

  /** Offset to which the content scrolls, or the current one if it rests. */
  get goal(): number {
    return this.journey ? this.goalOf(this.journey) : this.offset;
  }

  /** The page of which most is in view. */
  get page(): number {
    return this.pageAt(this.offset);
  }

  /** Whether nothing but the content's own speed moves it. */
  get movesFreely(): boolean {
    return !this.journey && this.rest === undefined && this.pulled === undefined;
  }

  get followsFinger(): boolean {
    return this.limit > 0 || this.isLoose;
  }

  /** Whether there is more to see in a direction: 1 is towards the end, −1 towards the start. */
  canMove(way: number): boolean {
    return way > 0 ? this.offset < this.limit : this.offset > this.start;
  }

  setLengths(room: number, size: number): void {
    const { limit } = this;
    const sticks = this.sticksToEnd && this.offset >= limit - 1 && this.pulled === undefined && !this.journey;
    this.room = room;
    this.size = size;
    this.start = this.isEndless ? Number.NEGATIVE_INFINITY : 0;
    this.limit = this.isEndless ? Number.POSITIVE_INFINITY : Math.max(0, size - room);
    if (this.journey?.seconds === 0) this.offset = this.goalOf(this.journey);
    else if (this.limit < limit) this.offset -= clamp(this.offset - this.limit, 0, limit - this.limit);
    else if (this.limit > limit && sticks) this.jumpTo(this.limit);
    // Lines before the window may turn out to be shorter than assumed, so that the offset lies beyond the end.
    if (this.movesFreely && !this.velocity) this.offset = this.limitToEnds(this.offset);
    if (this.rest !== undefined) this.rest = this.limitToEnds(this.rest);
    if (this.pulled !== undefined) this.pulled = this.removeResistance(this.offset);
  }

  /** Called when the content before the window has become longer. What is in view stays where it is. */
  shiftContent(by: number): void {
    this.offset += by;
    this.limit += by;
    if (this.pulled !== undefined) this.pulled += by;
    if (this.rest) this.rest += by;
    if (this.journey) this.journey.from += by;
  }

  scrollTo(aim: ScrollGoal, seconds: number): void {
    this.stop();
    this.journey = { aim, from: this.offset, seconds, passed: 0, arrived: false };
    if (!seconds) this.offset = this.goalOf(this.journey);
    if (this.pulled !== undefined) this.pulled = this.offset;
  }

  /** Called when a finger comes down. */
  startPull(time: number): void {
    if (!this.followsFinger) return;
    const page = this.pageAt(this.rest ?? this.offset);
    this.held = { time, offset: this.offset, velocity: this.velocity, page };
    this.stop();
    this.pulled = this.removeResistance(this.offset);
    this.speedometer.start(time);
  }

  pull(by: number, time: number): void {
    if (this.pulled === undefined) return;
    this.journey = undefined;
    this.pulled += by;
    const { offset } = this;
    this.offset = this.addResistance(this.pulled);
    this.speedometer.move(this.offset - offset, time);
  }

  release(time: number): void {
    if (this.pulled === undefined) return;
    this.pulled = undefined;
    const speed = this.speedometer.speed(time);
    if (this.pageSize) this.turnPage(speed);
    else this.fling(speed, time);
  }

  /** Moves the content in a frame. Returns false once it is at rest. */
  advance(seconds: number): boolean {
    if (this.pulled !== undefined) return false;
    if (this.journey) return this.advanceAnimation(this.journey, seconds);
    const left = this.rest === undefined && this.velocity ? this.glide(seconds) : seconds;
    if (this.rest !== undefined) return this.springBack(this.rest, left);
    if (this.velocity) return true;
    this.offset = this.limitToEnds(this.offset + this.drift * seconds);
    return this.drift !== 0 && (!this.room || this.canMove(this.drift));
  }

  private limitToEnds(offset: number): number {
    return clamp(offset, this.start, this.limit);
  }

  private jumpTo(offset: number): void {
    this.stop();
    this.offset = offset;
  }

  private stop(): void {
    this.velocity = 0;
    this.rest = undefined;
    this.journey = undefined;
  }

  private fling(speed: number, time: number): void {
    const { held } = this;
    const addsUp =
      speed * held.velocity > 0 && Math.abs(speed) > speedLimits.bold && time - held.time < FLING_INTERVAL_MS;
    this.velocity = clamp(addsUp ? speed + held.velocity : speed, -speedLimits.top, speedLimits.top);
    const end = this.limitToEnds(this.offset);
    const back = end - this.offset;
    if (back && this.velocity * Math.sign(back) < Math.abs(back) * SPRING_STRENGTH) this.rest = end;
  }

  private pageAt(offset: number): number {
    if (!this.pageSize || !this.limit) return 0;
    // The last page may be shorter than the others.
    return offset > this.limit - 1 ? Math.ceil((this.limit - 1) / this.pageSize) : Math.round(offset / this.pageSize);
  }

  private turnPage(speed: number): void {
    const { page, offset } = this.held;
    const way = Math.sign(this.offset - offset);
    const isFlick = Math.abs(speed) > speedLimits.flick;
    const next = isFlick ? page + (way === Math.sign(speed) ? way : 0) : this.page;
    this.rest = this.limitToEnds(next * this.pageSize);
    // With a higher speed the content would shoot past the page.
    const fastest = Math.abs(this.rest - this.offset) * SPRING_STRENGTH;
    this.velocity = clamp(speed, -fastest, fastest);
  }

  private goalOf({ aim, from }: AnimatedScroll): number {
    return this.limitToEnds(aim(from));
  }

  private advanceAnimation(journey: AnimatedScroll, seconds: number): boolean {
    journey.passed += seconds;
    const left = journey.passed < journey.seconds ? 1 - easings.cubicOut(journey.passed / journey.seconds) : 0;
    const goal = this.goalOf(journey);
    this.offset = goal - (goal - journey.from) * left;
    if (left || !this.room) return true;
    // The layout at the end of this frame may still move the goal.
    if (journey.arrived) this.journey = undefined;
    journey.arrived = true;
    return true;
  }

  /** Moves by momentum, and slows down. Returns the seconds that are left when the content reaches an end. */
  private glide(seconds: number): number {
    const way = this.velocity * GLIDE_SECONDS * (1 - Math.exp(-seconds / GLIDE_SECONDS));
    const end = this.velocity > 0 ? this.limit : this.start;
    const free = end - this.offset;
    if (Math.abs(way) < Math.abs(free)) {
      this.offset += way;
      this.velocity -= way / GLIDE_SECONDS;
      if (Math.abs(this.velocity) < speedLimits.still) this.velocity = 0;
      return 0;
    }
    this.velocity = clamp(this.velocity - free / GLIDE_SECONDS, -speedLimits.impact, speedLimits.impact);
    this.offset = this.rest = end;
    return way && seconds * (1 - free / way);
  }

  private springBack(rest: number, seconds: number): boolean {
    const push = this.velocity + (this.offset - rest) * SPRING_STRENGTH;
    const fade = Math.exp(-SPRING_STRENGTH * seconds);
    const gone = (this.offset - rest + push * seconds) * fade;
    this.velocity = push * fade - gone * SPRING_STRENGTH;
    this.offset = rest + gone;
    if (Math.abs(gone) > 0.5 || Math.abs(this.velocity) > speedLimits.still) return true;
    this.jumpTo(rest);
    return false;
  }

  /**
   * Returns the offset for a pull beyond an end. The further the finger pulls, the less the content follows, so that
   * the window never gets empty.
   */
  private addResistance(pulled: number): number {
    const end = this.limitToEnds(pulled);
    const beyond = (pulled - end) * OVERSCROLL_RATIO;
    return end + beyond / (1 + Math.abs(beyond) / this.room);
  }

  private removeResistance(offset: number): number {
    const end = this.limitToEnds(offset);
    const beyond = offset - end;
    return end + beyond / (1 - Math.abs(beyond) / this.room) / OVERSCROLL_RATIO;
  }
}
