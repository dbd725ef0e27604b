import { Component } from '../component';
import type { Touch, TouchListener } from './touch';

const FAR = 80;

/** A pull to the side turns to the next one or back. */
export class Swipe extends Component implements TouchListener {
  /** 1: to the next one. */
  onSwipe?: (way: 1 | -1) => void;

  onTouchEnd({ x, startX }: Touch): void {
    if (Math.abs(x - startX) > FAR) this.onSwipe?.(x < startX ? 1 : -1);
  }
}
