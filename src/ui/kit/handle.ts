import { Component } from '../../engine/component';
import type { Touch, TouchListener } from '../../engine/touch/touch';

/** Squared: a finger that moves less has tapped. */
const STILL = 5;

/** By it something is moved that floats over the game. */
export class Handle extends Component implements TouchListener {
  /** So far since it was last told. */
  onDrag?: (dx: number, dy: number) => void;
  onDrop?: (touch: Touch) => void;
  /** A finger that didn't move. */
  onTap?: () => void;
  private isDragging = false;

  onTouchStart(): void {
    this.isDragging = false;
  }

  onTouchMove(touch: Touch): void {
    const [x, y] = [touch.x - touch.startX, touch.y - touch.startY];
    if (this.isDragging) this.onDrag?.(touch.dx, touch.dy);
    else if (x ** 2 + y ** 2 > STILL) {
      this.isDragging = true;
      touch.claim(this);
      this.onDrag?.(x, y);
    }
  }

  onTouchEnd(touch: Touch): void {
    if (this.isDragging) this.onDrop?.(touch);
    else this.onTap?.();
  }
}
