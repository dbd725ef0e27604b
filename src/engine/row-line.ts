import { Component } from './component';
import type { Line } from './line-window';

/** Rows without a length would call for others without end. */
const THINNEST = 8;

/** Rows of a list that stand beside each other: one, or the columns of a grid. */
export class RowLine<Row extends Component> implements Line {
  index = -1;
  private isLayingOut = false;

  constructor(
    readonly rows: readonly Row[],
    private readonly isHorizontal: boolean,
  ) {
    for (const { node } of rows) if (!node.flex) node.style = { width: node.width, height: node.height };
  }

  /** Along the list: that of its longest row. */
  get length(): number {
    return Math.max(THINNEST, ...this.rows.map(({ node }) => (this.isHorizontal ? node.width : node.height)));
  }

  set visible(visible: boolean) {
    for (const row of this.rows) row.visible = visible;
  }

  /** Calls when a row takes another length by itself. */
  watch(run: () => void): void {
    for (const { node } of this.rows) new Component(node).onResize = () => this.isLayingOut || run();
  }

  /** Rows fill the breadth that each of them gets, unless they have their own. */
  layOut(breadth: number): void {
    this.isLayingOut = true;
    for (const { node } of this.rows) {
      if (this.isHorizontal) node.flex!.layOutIn(undefined, breadth);
      else node.flex!.layOutIn(breadth);
    }
    this.isLayingOut = false;
  }

  standAt(start: number, inset: number, breadth: number, gap: number): void {
    for (let column = 0; column < this.rows.length; column++) {
      const { node } = this.rows[column]!;
      const slack = breadth - (this.isHorizontal ? node.height : node.width);
      const aside = Math.round(inset + column * (breadth + gap) + slack / 2);
      if (this.isHorizontal) node.flex!.standAt(start, aside);
      else node.flex!.standAt(aside, start);
    }
  }
}
