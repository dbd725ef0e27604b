import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { dressScroller, EDGE } from './scroll';

/** What a popup lists, as long as it may be: from some height on it scrolls, and the buttons below stay in reach. */
export class LongList extends ScrollView {
  private readonly marks = dressScroller(this, 'page');

  constructor(node?: Node) {
    super(node);
    this.style = { margin: -EDGE };
    this.contentStyle = { padding: EDGE };
  }

  /** On which it lies. */
  set ground(ground: 'page' | 'ink') {
    this.marks.ground = ground;
  }

  /** In pixels. Half of a row at its end tells best that there is more. */
  set longest(height: number) {
    this.style = { maxHeight: height + 2 * EDGE };
  }
}
