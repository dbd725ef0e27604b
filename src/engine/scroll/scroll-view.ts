import { type Child, Component } from '../component';
import type { Style } from '../flex';
import type { Node } from '../node';
import type { ScrollAxis, ScrollGoal } from './scroll-axis';
import { type ScrollDirection, Scroller } from './scroller';

/** Returns a scroll goal that stays at the last position of a node if the node is destroyed meanwhile. */
function keepLastGoal(node: Node, find: ScrollGoal): ScrollGoal {
  let last: number | undefined;
  return (from) => {
    if (node.isValid) last = find(from);
    return last ?? from;
  };
}

/** Shows a scrollable part of its children, which stand in a row or a column of any length. */
export class ScrollView extends Scroller {
  private readonly inside = new Component(this.content);

  constructor(node?: Node) {
    super(node);
    this.inside.onResize = () => this.updateLengths();
    this.inside.style = { flexShrink: 0 };
    this.direction = 'vertical';
  }

  get direction(): ScrollDirection {
    return this.scrollDirection;
  }

  set direction(direction: ScrollDirection) {
    this.scrollDirection = direction;
    const flexDirection = direction === 'horizontal' ? 'row' : 'column';
    this.style = { flexDirection, alignItems: direction === 'both' ? 'flex-start' : 'stretch' };
    this.inside.style = { flexDirection };
  }

  /** Layout of the children: `gap`, `padding` and the like. */
  set contentStyle(style: Style) {
    this.inside.style = style;
  }

  /** Replaces the children, and keeps the scroll position. */
  override replaceChildren(children: Child): void {
    this.inside.replaceChildren(children);
  }

  /**
   * Scrolls by the shortest distance until something inside is in view, with `room` pixels before and after it, as far
   * as there is more content.
   */
  reveal({ node }: Pick<Component, 'node'>, seconds = 0, room = 0): void {
    const bring = (axis: ScrollAxis, side: 'x' | 'y', length: 'width' | 'height') => {
      const find = (from: number) => {
        const start = this.content.toLocal({ x: 0, y: 0 }, node)[side];
        return Math.max(Math.min(from, start - room), start + node[length] + room - axis.room);
      };
      this.scrollAxis(axis, keepLastGoal(node, find), seconds);
    };
    if (this.scrollDirection !== 'vertical') bring(this.across, 'x', 'width');
    if (this.scrollDirection !== 'horizontal') bring(this.down, 'y', 'height');
  }

  /** Scrolls until something inside is in the middle, as far as the content allows. */
  center({ node }: Pick<Component, 'node'>): void {
    const middle = () => {
      const { y } = this.content.toLocal({ x: 0, y: 0 }, node);
      return Math.max(0, Math.min(y + (node.height - this.down.room) / 2, this.down.limit));
    };
    this.scrollAxis(this.down, keepLastGoal(node, middle), 0);
  }

  protected override append(children: Child): void {
    this.inside.children = children;
  }

  protected updateLengths(): void {
    const { width, height } = this.content;
    this.across.setLengths(this.node.width, this.scrollDirection === 'vertical' ? 0 : width);
    this.down.setLengths(this.node.height, this.scrollDirection === 'horizontal' ? 0 : height);
    this.applyOffsets();
  }
}
