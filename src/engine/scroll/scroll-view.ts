import { type Child, Component } from '../component';
import type { Style } from '../flex';
import type { Node } from '../node';
import type { Aim, ScrollAxis } from './scroll-axis';
import { type ScrollDirection, Scroller } from './scroller';

/** Once the node is gone, the aim stays where it was last. */
function whileThere(node: Node, find: Aim): Aim {
  let last: number | undefined;
  return (from) => {
    if (node.isValid) last = find(from);
    return last ?? from;
  };
}

/** Shows a part of its children, which stand in a row or a column of any length. */
export class ScrollView extends Scroller {
  private readonly inside = new Component(this.content);

  constructor(node?: Node) {
    super(node);
    this.inside.onResize = () => this.fit();
    this.inside.style = { flexShrink: 0 };
    this.direction = 'vertical';
  }

  get direction(): ScrollDirection {
    return this.way;
  }

  set direction(direction: ScrollDirection) {
    this.way = direction;
    const flexDirection = direction === 'horizontal' ? 'row' : 'column';
    this.style = { flexDirection, alignItems: direction === 'both' ? 'flex-start' : 'stretch' };
    this.inside.style = { flexDirection };
  }

  /** How the children stand: `gap`, `padding` and the like. */
  set contentStyle(style: Style) {
    this.inside.style = style;
  }

  /** The children are others; how far it is scrolled stays. */
  override refill(children: Child): void {
    this.inside.refill(children);
  }

  /** Brings something in it into view, by the shortest way, with so much room on both sides as far as there is more. */
  reveal({ node }: Pick<Component, 'node'>, seconds = 0, room = 0): void {
    const bring = (axis: ScrollAxis, side: 'x' | 'y', length: 'width' | 'height') => {
      const find = (from: number) => {
        const start = this.content.toLocal({ x: 0, y: 0 }, node)[side];
        return Math.max(Math.min(from, start - room), start + node[length] + room - axis.room);
      };
      this.travel(axis, whileThere(node, find), seconds);
    };
    if (this.way !== 'vertical') bring(this.across, 'x', 'width');
    if (this.way !== 'horizontal') bring(this.down, 'y', 'height');
  }

  /** Brings something in it into the middle, as far as there is more on both sides. */
  center({ node }: Pick<Component, 'node'>): void {
    const middle = () => {
      const { y } = this.content.toLocal({ x: 0, y: 0 }, node);
      return Math.max(0, Math.min(y + (node.height - this.down.room) / 2, this.down.limit));
    };
    this.travel(this.down, whileThere(node, middle), 0);
  }

  protected override append(children: Child): void {
    this.inside.children = children;
  }

  protected fit(): void {
    const { width, height } = this.content;
    this.across.fit(this.node.width, this.way === 'vertical' ? 0 : width);
    this.down.fit(this.node.height, this.way === 'horizontal' ? 0 : height);
    this.draw();
  }
}
