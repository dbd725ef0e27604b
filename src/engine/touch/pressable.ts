import { Component } from '../component';
import { move, stopMotions } from '../motion';
import type { Touch, TouchListener } from './touch';

/** How far a finger may stray before its press is no tap any more. */
const SLACK = 24;
const LONG_PRESS = 0.5;
const GREY = 0x9a9a9a;

/** Sounds and the like that all taps share; the room that plays them puts its function here. */
export const pressHooks = { sound: () => {} };

/** Sinks while it is held and answers to a tap. */
export class Pressable extends Component implements TouchListener {
  onTap?: () => void;
  /** Runs in place of `onTap` while the button is disabled, to say why. */
  onRefuse?: () => void;
  /** A press that is held for half a second; its release is no tap then. */
  onLongPress?: () => void;
  /** Whether it is selected already: tests don't expect a tap on it to change anything then. */
  isSelected?: () => boolean;
  /** Seconds after a tap in which another one doesn't count. */
  rest = 0;
  /** Keeps still when it is pressed. */
  firm = false;
  silent = false;
  /** Turns grey while disabled. */
  greys = true;
  private isActive = true;
  /** Where it comes up again. */
  private height?: number;
  private lastTap = Number.NEGATIVE_INFINITY;
  private stopWaiting?: () => void;

  /** A disabled button only says why. */
  get active(): boolean {
    return this.isActive;
  }

  set active(active: boolean) {
    this.isActive = active;
    if (this.greys) this.node.tint = active ? 0xffffff : GREY;
  }

  onTouchStart(touch: Touch): void {
    if (touch.taker || !(this.onTap || this.onRefuse || this.onLongPress)) return;
    touch.taker = this;
    this.sink(true);
    if (!this.onLongPress || !this.isActive) return;
    this.stopWaiting = this.scheduleOnce(() => {
      touch.claim(this);
      touch.taker = undefined;
      this.sink(false);
      this.onLongPress!();
    }, LONG_PRESS);
  }

  onTouchMove(touch: Touch): void {
    if (touch.taker === this && !this.isNear(touch)) this.letGo(touch);
  }

  onTouchEnd(touch: Touch): void {
    if (touch.taker !== this) return;
    this.letGo(touch);
    this.tap(touch.time);
  }

  onTouchCancel(touch: Touch): void {
    if (touch.taker === this) this.letGo(touch);
  }

  private tap(time: number): void {
    if (time - this.lastTap < this.rest * 1000) return;
    this.lastTap = time;
    if (!this.silent) pressHooks.sound();
    if (this.isActive) this.onTap?.();
    else this.onRefuse?.();
  }

  private letGo(touch: Touch): void {
    touch.taker = undefined;
    this.stopWaiting?.();
    this.sink(false);
  }

  private isNear({ x, y, startX, startY }: Touch): boolean {
    return this.node.contains({ x, y }) || Math.hypot(x - startX, y - startY) < SLACK;
  }

  private sink(held: boolean): void {
    const { firm, node } = this;
    if (firm) return;
    stopMotions(this);
    // One that is laid out stands at 0, also when it is touched while it glides in.
    this.height ??= node.parentNode?.flex ? 0 : node.y;
    const motion = move(node, this);
    if (held) motion.to(0.06, { scale: 0.96, y: this.height + 3 }, 'quadOut');
    else {
      motion.to(0.12, { scale: 1, y: this.height }, 'backOut').call(() => {
        this.height = undefined;
      });
    }
    motion.start();
  }
}
