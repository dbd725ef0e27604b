import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { dressScroller, EDGE } from './scroll';

/** List in a popup that scrolls from a certain height on, so that the buttons below it stay in reach. */
export class LongList extends ScrollView {
  private readonly marks = dressScroller(this, 'page');

  constructor(node?: Node) {
    super(node);
    this.style = { margin: -EDGE };
    this.contentStyle = { padding: EDGE };
  }

  /** Background on which the list lies. */
  set ground(ground: 'page' | 'ink') {
    this.marks.ground = ground;
  }

  /** Maximum height in pixels. Players see best that there is more if the last row is cut in half. */
  set longest(height: number) {
    this.style = { maxHeight: height + 2 * EDGE };
  }
}
