import type { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { addStripFades, SCROLL_PADDING, type ScrollGround, SIDE_FADE_WIDTH } from './scroll';

/**
 * Row that scrolls sideways if its content is too wide. Its padding lies outside of its layout box, so that outlines,
 * frames and red dots aren't clipped.
 */
export class Strip extends ScrollView {
  constructor(node?: Node) {
    super(node);
    this.direction = 'horizontal';
    this.style = { margin: -SCROLL_PADDING };
    this.contentStyle = { padding: SCROLL_PADDING, flexGrow: 1 };
  }

  /** Background into which the strip fades at each end where it continues. */
  set ground(ground: ScrollGround) {
    addStripFades(this, ground);
  }

  /** Scrolls until the component is visible and neither fade covers it. */
  override reveal(part: Pick<Component, 'node'>, seconds = 0): void {
    super.reveal(part, seconds, SIDE_FADE_WIDTH);
  }
}
