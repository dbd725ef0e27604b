import { Component } from '../component';
import type { Touch, TouchListener } from './touch';

const MIN_SWIPE_DISTANCE = 80;

/** Detects a horizontal swipe, which turns to the next page or back. */
export class Swipe extends Component implements TouchListener {
  /** Called after a swipe: 1 turns to the next page, -1 to the previous one. */
  onSwipe?: (way: 1 | -1) => void;

  onTouchEnd({ x, startX }: Touch): void {
    if (Math.abs(x - startX) > MIN_SWIPE_DISTANCE) this.onSwipe?.(x < startX ? 1 : -1);
  }
}
