import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { addScrollMarks, SCROLL_PADDING } from './scroll';

/** List in a popup that scrolls from a certain height on, so that the buttons below it stay in reach. */
export class LongList extends ScrollView {
  private readonly marks = addScrollMarks(this, 'page');

  constructor(node?: Node) {
    super(node);
    this.style = { margin: -SCROLL_PADDING };
    this.contentStyle = { padding: SCROLL_PADDING };
  }

  /** Background on which the list lies. */
  set ground(ground: 'page' | 'ink') {
    this.marks.ground = ground;
  }

  /** Maximum height in pixels. Players see best that there is more if the last row is cut in half. */
  set longest(height: number) {
    this.style = { maxHeight: height + 2 * SCROLL_PADDING };
  }
}
