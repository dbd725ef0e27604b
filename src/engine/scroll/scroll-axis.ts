import { easings } from '../easing';
import { Speedometer } from './speedometer';

/** Seconds in which a fling loses two thirds of its speed. */
const GLIDE = 0.5;
/** How hard the content is drawn to where it rests. */
const SPRING = 10;
/** How much of the finger's way the content follows beyond its ends, at first. */
const STRETCH = 0.55;
/** Milliseconds between two flings that add up. */
const QUICK = 250;

/** What is as near as this to where it goes may be tapped already. */
const LEEWAY = 24;

/** Speeds, in design pixels a second. */
const speeds = {
  /** Nobody sees what is slower. */
  still: 20,
  /** A press on something faster means to stop it. */
  lively: 80,
  /** Turns a page, however short the way was. */
  flick: 300,
  /** One fling after another goes faster and faster from here on. */
  bold: 1500,
  /** With which a fling may meet an end. */
  impact: 2500,
  top: 15000,
};

/** Where to go, seen from where the way began. Asked in each frame, since contents change. */
export type Aim = (from: number) => number;

interface Journey {
  aim: Aim;
  from: number;
  seconds: number;
  passed: number;
  arrived: boolean;
}

const clamp = (value: number, low: number, high: number): number => Math.min(Math.max(value, low), high);

/** How a content moves behind its window along one line: by a finger, by its own momentum, or to a place. */
export class ScrollAxis {
  /** Where the window stands on the content: below 0 or above `limit` while it is pulled beyond an end. */
  offset = 0;
  /** The offsets at both ends. An endless content has none. */
  start = 0;
  limit = 0;
  /** The length of the window. */
  room = 0;
  /** The length of the content. */
  size = 0;
  /** When this isn't 0, it rests at multiples of it only. */
  pageSize = 0;
  /** Begins again behind its end, and ends again before its beginning. */
  isEndless = false;
  /** Follows the finger even when all of it is in view. */
  isLoose = false;
  /** A content that grows while its end is seen keeps its end in view. */
  sticksToEnd = false;
  /** The speed at which it moves when nothing else moves it. */
  drift = 0;
  private velocity = 0;
  /** Where it comes to rest. */
  private rest?: number;
  private journey?: Journey;
  /** Where the finger has pulled it, as if nothing held it back beyond the ends. */
  private pulled?: number;
  private held = { time: 0, offset: 0, velocity: 0, page: 0 };
  private readonly speedometer = new Speedometer();

  get isLively(): boolean {
    return Math.abs(this.velocity) > speeds.lively || Math.abs(this.goal - this.offset) > LEEWAY;
  }

  /** Where it is going, or else where it is. */
  get goal(): number {
    return this.journey ? this.goalOf(this.journey) : this.offset;
  }

  /** The page that is in view for the most part. */
  get page(): number {
    return this.pageAt(this.offset);
  }

  /** Nothing but its own speed moves it. */
  get isFree(): boolean {
    return !this.journey && this.rest === undefined && this.pulled === undefined;
  }

  get followsFinger(): boolean {
    return this.limit > 0 || this.isLoose;
  }

  /** Whether there is more to see that way: 1 is towards the end, −1 towards the start. */
  canMove(way: number): boolean {
    return way > 0 ? this.offset < this.limit : this.offset > this.start;
  }

  fit(room: number, size: number): void {
    const { limit } = this;
    const sticks = this.sticksToEnd && this.offset >= limit - 1 && this.pulled === undefined && !this.journey;
    this.room = room;
    this.size = size;
    this.start = this.isEndless ? Number.NEGATIVE_INFINITY : 0;
    this.limit = this.isEndless ? Number.POSITIVE_INFINITY : Math.max(0, size - room);
    if (this.journey?.seconds === 0) this.offset = this.goalOf(this.journey);
    else if (this.limit < limit) this.offset -= clamp(this.offset - this.limit, 0, limit - this.limit);
    else if (this.limit > limit && sticks) this.jump(this.limit);
    // Lines that came in before the window may be shorter than they were taken to be.
    if (this.isFree && !this.velocity) this.offset = this.within(this.offset);
    if (this.rest !== undefined) this.rest = this.within(this.rest);
    if (this.pulled !== undefined) this.pulled = this.unstretch(this.offset);
  }

  /** What lies before the window has another length: what is seen stays where it is. */
  shift(by: number): void {
    this.offset += by;
    this.limit += by;
    if (this.pulled !== undefined) this.pulled += by;
    if (this.rest) this.rest += by;
    if (this.journey) this.journey.from += by;
  }

  travel(aim: Aim, seconds: number): void {
    this.stop();
    this.journey = { aim, from: this.offset, seconds, passed: 0, arrived: false };
    if (!seconds) this.offset = this.goalOf(this.journey);
    if (this.pulled !== undefined) this.pulled = this.offset;
  }

  /** A finger comes down. */
  hold(time: number): void {
    if (!this.followsFinger) return;
    const page = this.pageAt(this.rest ?? this.offset);
    this.held = { time, offset: this.offset, velocity: this.velocity, page };
    this.stop();
    this.pulled = this.unstretch(this.offset);
    this.speedometer.start(time);
  }

  pull(by: number, time: number): void {
    if (this.pulled === undefined) return;
    this.journey = undefined;
    this.pulled += by;
    const { offset } = this;
    this.offset = this.stretch(this.pulled);
    this.speedometer.move(this.offset - offset, time);
  }

  release(time: number): void {
    if (this.pulled === undefined) return;
    this.pulled = undefined;
    const speed = this.speedometer.speed(time);
    if (this.pageSize) this.turnPage(speed);
    else this.fling(speed, time);
  }

  /** Goes on by itself. False when it has come to rest. */
  advance(seconds: number): boolean {
    if (this.pulled !== undefined) return false;
    if (this.journey) return this.follow(this.journey, seconds);
    const left = this.rest === undefined && this.velocity ? this.glide(seconds) : seconds;
    if (this.rest !== undefined) return this.spring(this.rest, left);
    if (this.velocity) return true;
    this.offset = this.within(this.offset + this.drift * seconds);
    return this.drift !== 0 && (!this.room || this.canMove(this.drift));
  }

  private within(offset: number): number {
    return clamp(offset, this.start, this.limit);
  }

  private jump(offset: number): void {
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
    const addsUp = speed * held.velocity > 0 && Math.abs(speed) > speeds.bold && time - held.time < QUICK;
    this.velocity = clamp(addsUp ? speed + held.velocity : speed, -speeds.top, speeds.top);
    const end = this.within(this.offset);
    const back = end - this.offset;
    if (back && this.velocity * Math.sign(back) < Math.abs(back) * SPRING) this.rest = end;
  }

  private pageAt(offset: number): number {
    if (!this.pageSize || !this.limit) return 0;
    // The last one may be shorter than the others.
    return offset > this.limit - 1 ? Math.ceil((this.limit - 1) / this.pageSize) : Math.round(offset / this.pageSize);
  }

  private turnPage(speed: number): void {
    const { page, offset } = this.held;
    const way = Math.sign(this.offset - offset);
    const isFlick = Math.abs(speed) > speeds.flick;
    const next = isFlick ? page + (way === Math.sign(speed) ? way : 0) : this.page;
    this.rest = this.within(next * this.pageSize);
    // Any faster and it would shoot past the page.
    const fastest = Math.abs(this.rest - this.offset) * SPRING;
    this.velocity = clamp(speed, -fastest, fastest);
  }

  private goalOf({ aim, from }: Journey): number {
    return this.within(aim(from));
  }

  private follow(journey: Journey, seconds: number): boolean {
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

  /** Slows down. Gives the seconds that are left when it meets an end. */
  private glide(seconds: number): number {
    const way = this.velocity * GLIDE * (1 - Math.exp(-seconds / GLIDE));
    const end = this.velocity > 0 ? this.limit : this.start;
    const free = end - this.offset;
    if (Math.abs(way) < Math.abs(free)) {
      this.offset += way;
      this.velocity -= way / GLIDE;
      if (Math.abs(this.velocity) < speeds.still) this.velocity = 0;
      return 0;
    }
    this.velocity = clamp(this.velocity - free / GLIDE, -speeds.impact, speeds.impact);
    this.offset = this.rest = end;
    return way && seconds * (1 - free / way);
  }

  private spring(rest: number, seconds: number): boolean {
    const push = this.velocity + (this.offset - rest) * SPRING;
    const fade = Math.exp(-SPRING * seconds);
    const gone = (this.offset - rest + push * seconds) * fade;
    this.velocity = push * fade - gone * SPRING;
    this.offset = rest + gone;
    if (Math.abs(gone) > 0.5 || Math.abs(this.velocity) > speeds.still) return true;
    this.jump(rest);
    return false;
  }

  /** The further it is pulled beyond an end, the less it follows; the window never gets empty. */
  private stretch(pulled: number): number {
    const end = this.within(pulled);
    const beyond = (pulled - end) * STRETCH;
    return end + beyond / (1 + Math.abs(beyond) / this.room);
  }

  private unstretch(offset: number): number {
    const end = this.within(offset);
    const beyond = offset - end;
    return end + beyond / (1 - Math.abs(beyond) / this.room) / STRETCH;
  }
}
