import { Component } from '../component';
import type { Line } from './line-window';

/** Minimum length of a line. Rows without a length would make the list create more and more of them. */
const MIN_LINE_LENGTH = 8;

/** One line of a list: a row, or the columns of a grid. */
export class RowLine<Row extends Component> implements Line {
  index = -1;
  private isLayingOut = false;

  constructor(
    readonly rows: readonly Row[],
    private readonly isHorizontal: boolean,
  ) {
    for (const { node } of rows) {
      // A row without a size of its own is as large as its content.
      if (!node.flex) node.style = node.height ? { width: node.width, height: node.height } : {};
    }
  }

  /** Length along the list, which is that of the longest row. */
  get length(): number {
    return Math.max(MIN_LINE_LENGTH, ...this.rows.map(({ node }) => (this.isHorizontal ? node.width : node.height)));
  }

  set visible(visible: boolean) {
    for (const row of this.rows) row.visible = visible;
  }

  /** Calls a function when a row changes its length by itself. */
  onRowResize(run: () => void): void {
    for (const { node } of this.rows) new Component(node).onResize = () => this.isLayingOut || run();
  }

  /** Lays the rows out. They fill the given size, unless they have one of their own. */
  layOut(breadth: number, length?: number): void {
    this.isLayingOut = true;
    for (const { node } of this.rows) {
      if (this.isHorizontal) node.flex!.layOutRoot(length, breadth);
      else node.flex!.layOutRoot(breadth, length);
    }
    this.isLayingOut = false;
  }

  /**
   * Sets the positions of the rows. If they are narrower than their columns, they stay together in the middle; if they
   * are wider, they move closer together.
   */
  setPosition(start: number, inset: number, breadth: number, gap: number): void {
    let widest = 0;
    for (const row of this.rows) widest = Math.max(widest, this.breadthOf(row));
    const free = this.rows.length * (breadth - widest);
    const gaps = this.rows.length - 1;
    const less = gaps && Math.max(0, Math.ceil(-free / gaps));
    const left = Math.round(inset + (free + gaps * less) / 2);
    for (let column = 0; column < this.rows.length; column++) {
      const row = this.rows[column]!;
      const aside = Math.round(left + column * (widest + gap - less) + (widest - this.breadthOf(row)) / 2);
      if (this.isHorizontal) row.node.flex!.setRootPosition(start, aside);
      else row.node.flex!.setRootPosition(aside, start);
    }
  }

  private breadthOf({ node }: Row): number {
    return this.isHorizontal ? node.height : node.width;
  }
}
