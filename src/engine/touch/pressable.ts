import { Component } from '../component';
import { animate, stopMotions } from '../motion';
import type { Touch, TouchListener } from './touch';

/** Design pixels that a finger may move from where it came down, even off the button, and still tap it. */
const MAX_TAP_MOVE = 24;
const LONG_PRESS_SECONDS = 0.5;
const DISABLED_TINT = 0x9a9a9a;

/** `sound` is called on every tap. The module that plays sounds sets it. */
export const pressHooks = { sound: () => {} };

/** Base of all buttons: shrinks while a finger holds it, and calls `onTap` when the finger is lifted. */
export class Pressable extends Component implements TouchListener {
  onTap?: () => void;
  /** Runs in place of `onTap` while the button is disabled, to say why. */
  onRefuse?: () => void;
  /** Called when the button has been held for half a second. Releasing it is no tap then. */
  onLongPress?: () => void;
  /** Whether the button is selected already. Tests don't expect a tap on it to change anything then. */
  isSelected?: () => boolean;
  /** Seconds after a tap in which further taps are ignored. */
  rest = 0;
  /** Whether the button keeps its position and size while it is pressed. */
  firm = false;
  silent = false;
  /** Whether the button turns grey while it is disabled. */
  greys = true;
  private isActive = true;
  /** The node's `y` before it was pressed, to which it returns. `undefined` while it isn't moving. */
  private restingY?: number;
  private lastTap = Number.NEGATIVE_INFINITY;
  private stopWaiting?: () => void;

  /** Whether a tap calls `onTap`. A disabled button calls `onRefuse` instead. */
  get active(): boolean {
    return this.isActive;
  }

  set active(active: boolean) {
    this.isActive = active;
    if (this.greys) this.node.tint = active ? 0xffffff : DISABLED_TINT;
  }

  onTouchStart(touch: Touch): void {
    if (touch.taker || !(this.onTap || this.onRefuse || this.onLongPress)) return;
    touch.taker = this;
    this.animatePress(true);
    if (!this.onLongPress || !this.isActive) return;
    this.stopWaiting = this.scheduleOnce(() => {
      touch.claim(this);
      touch.taker = undefined;
      this.animatePress(false);
      this.onLongPress!();
    }, LONG_PRESS_SECONDS);
  }

  onTouchMove(touch: Touch): void {
    if (touch.taker === this && !this.isNearButton(touch)) this.releasePress(touch);
  }

  onTouchEnd(touch: Touch): void {
    if (touch.taker !== this) return;
    this.releasePress(touch);
    this.handleTap(touch.time);
  }

  onTouchCancel(touch: Touch): void {
    if (touch.taker === this) this.releasePress(touch);
  }

  private handleTap(time: number): void {
    if (time - this.lastTap < this.rest * 1000) return;
    this.lastTap = time;
    if (!this.silent) pressHooks.sound();
    if (this.isActive) this.onTap?.();
    else this.onRefuse?.();
  }

  private releasePress(touch: Touch): void {
    touch.taker = undefined;
    this.stopWaiting?.();
    this.animatePress(false);
  }

  private isNearButton({ x, y, startX, startY }: Touch): boolean {
    return this.node.contains({ x, y }) || Math.hypot(x - startX, y - startY) < MAX_TAP_MOVE;
  }

  private animatePress(held: boolean): void {
    const { firm, node } = this;
    if (firm) return;
    stopMotions(this);
    // A node that its parent lays out has `y` 0 at rest, also if it is touched while it still glides in.
    this.restingY ??= node.parentNode?.flex ? 0 : node.y;
    const motion = animate(node, this);
    if (held) motion.to(0.06, { scale: 0.96, y: this.restingY + 3 }, 'quadOut');
    else {
      motion.to(0.12, { scale: 1, y: this.restingY }, 'backOut').call(() => {
        this.restingY = undefined;
      });
    }
    motion.start();
  }
}
