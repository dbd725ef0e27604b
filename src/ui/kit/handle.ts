import { Component } from '../../engine/component';
import type { Touch, TouchListener } from '../../engine/touch/touch';

/** Square of the distance in pixels that a finger may move during a tap. */
const MAX_TAP_DISTANCE_SQUARED = 5;

/** Touch area by which the player drags something that floats over the game. */
export class DragHandle extends Component implements TouchListener {
  /** Called with the distance that the finger has moved since the last call. */
  onDrag?: (dx: number, dy: number) => void;
  onDrop?: (touch: Touch) => void;
  /** Called when the finger is lifted without having moved. */
  onTap?: () => void;
  private isDragging = false;

  onTouchStart(): void {
    this.isDragging = false;
  }

  onTouchMove(touch: Touch): void {
    const [x, y] = [touch.x - touch.startX, touch.y - touch.startY];
    if (this.isDragging) this.onDrag?.(touch.dx, touch.dy);
    else if (x ** 2 + y ** 2 > MAX_TAP_DISTANCE_SQUARED) {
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
