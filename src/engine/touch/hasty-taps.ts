import type { PointData } from 'pixi.js';
import { addFrameListener, type FrameListener } from '../frame';
import type { Node } from '../node';
import { Pressable } from './pressable';

/** Seconds after a change on the screen in which taps are ignored: they were aimed at what was there before. */
const IGNORE_AFTER_CHANGE_SECONDS = 0.3;
/** Longest pause, in seconds, between two taps of a player who taps in a steady rhythm. */
const MAX_RHYTHM_PAUSE_SECONDS = 0.6;
/** Seconds after which a player who taps in a rhythm has noticed a change. */
const NOTICE_SECONDS = 1.2;
/** Seconds between two checks of what lies under the last tap. */
const CHECK_INTERVAL_SECONDS = 0.05;
/** Maximum distance, in design pixels, at which a second tap counts as aimed at the first one's position. */
const MAX_TAP_DISTANCE = 80;

/** Matches text in brackets, and everything that isn't a letter. */
const NON_WORD_PATTERN = /\(.*?\)|\P{L}/gu;

/** What a tap at a position would hit. */
interface TapTarget {
  node: Node | null;
  /** The node's `showings`: once it has been hidden and shown again, it may mean something else. */
  showings: number;
  /**
   * Words on the button, without numbers and text in brackets: a button whose word changes ("Free" becomes a price)
   * does something else.
   */
  words: string;
}

const NO_TARGET: TapTarget = { node: null, showings: 0, words: '' };

function collectWords(node: Node): string {
  if (!node.visible) return '';
  const own = node.components.map((one) => ('text' in one && typeof one.text === 'string' ? one.text : ''));
  return [...own, ...node.nodes.map(collectWords)].join(' ');
}

function targetOf(node: Node | null): TapTarget {
  if (!node) return NO_TARGET;
  const words = node.getComponent(Pressable) ? collectWords(node).replace(NON_WORD_PATTERN, '') : '';
  return { node, showings: node.showings, words };
}

const isSameTarget = (a: TapTarget, b: TapTarget): boolean =>
  a.node === b.node && a.showings === b.showings && a.words === b.words;
/** Whether two targets are of the same kind, such as the same button in two rows. */
const isSameKindOfTarget = (a: TapTarget, b: TapTarget): boolean =>
  a.node?.label === b.node?.label && a.words === b.words;

/** Detects taps that were aimed at what was there before: a view has closed, a row has moved up, a tip has opened. */
export class HastyTaps implements FrameListener {
  isStarted = true;
  private time = 0;
  private nextCheckAt = 0;
  /** Position of the last tap, and what the player meant to hit there. */
  private lastPosition?: PointData;
  private meant = NO_TARGET;
  private pressedAt = Number.NEGATIVE_INFINITY;
  /** What lies at the position of the last tap now. `seenAt` says since when. */
  private seen = NO_TARGET;
  private seenAt = Number.NEGATIVE_INFINITY;
  private changedAt = Number.NEGATIVE_INFINITY;

  constructor(private readonly findNodeAt: (place: PointData) => Node | null) {
    addFrameListener(this);
  }

  lateUpdate(seconds: number): void {
    this.time += seconds;
    if (!this.lastPosition || this.time < this.nextCheckAt) return;
    this.nextCheckAt = this.time + CHECK_INTERVAL_SECONDS;
    const now = targetOf(this.findNodeAt(this.lastPosition));
    if (isSameTarget(now, this.seen)) return;
    // A target that changes all the time, such as an animation, would otherwise block every tap.
    if (this.time - this.seenAt > IGNORE_AFTER_CHANGE_SECONDS) this.changedAt = this.time;
    this.seen = now;
    this.seenAt = this.time;
  }

  /** Whether a tap at this position has to be ignored. */
  isHasty({ x, y }: PointData): boolean {
    const { lastPosition: place, meant, seen, time } = this;
    if (!place || Math.hypot(x - place.x, y - place.y) > MAX_TAP_DISTANCE) return false;
    const now = targetOf(this.findNodeAt(place));
    if (isSameTarget(now, meant)) return false;
    // Changed since the last check: the player can't have seen it.
    if (!isSameTarget(now, seen)) return true;
    const age = time - this.changedAt;
    return (
      age < IGNORE_AFTER_CHANGE_SECONDS ||
      (age < NOTICE_SECONDS && time - this.pressedAt < MAX_RHYTHM_PAUSE_SECONDS && !isSameKindOfTarget(now, meant))
    );
  }

  /** Called when a finger comes down. If its tap is ignored, `meant` keeps the target that was there before. */
  handlePress(place: PointData, isHasty: boolean): void {
    this.pressedAt = this.time;
    if (!isHasty) this.storeSeenTarget(place);
  }

  /** Takes what is at this position now as what the player sees and means. */
  storeSeenTarget({ x, y }: PointData): void {
    this.lastPosition = { x, y };
    this.meant = this.seen = targetOf(this.findNodeAt(this.lastPosition));
    this.seenAt = Number.NEGATIVE_INFINITY;
  }

  /** The node that the player meant to hit with the last tap. */
  get target(): Node | null {
    return this.meant.node;
  }

  /** Marks the last target as changed, when only its picture or a number shows that it does something else now. */
  markTargetChanged(): void {
    this.meant = this.seen = { ...this.meant, showings: Number.NaN };
  }

  /** Forgets the last tap, so that the next one counts wherever it lands. */
  reset(): void {
    this.lastPosition = undefined;
  }
}
