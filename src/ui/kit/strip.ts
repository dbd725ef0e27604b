import type { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { dressStrip, EDGE, type Ground, SIDE_FADE } from './scroll';

/**
 * A line that scrolls sideways when it has more than fits. Its padding lies outside of its place, and keeps outlines, frames
 * and red dots from being clipped.
 */
export class Strip extends ScrollView {
  constructor(node?: Node) {
    super(node);
    this.direction = 'horizontal';
    this.style = { margin: -EDGE };
    this.contentStyle = { padding: EDGE, flexGrow: 1 };
  }

  /** Fades into it at each end where it goes on. */
  set ground(ground: Ground) {
    dressStrip(this, ground);
  }

  /** Clear of both fades. */
  override reveal(part: Pick<Component, 'node'>, seconds = 0): void {
    super.reveal(part, seconds, SIDE_FADE);
  }
}
