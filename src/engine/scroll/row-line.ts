import { Component } from '../component';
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
    for (const { node } of rows) {
      // It keeps the size that it has, or else is as large as what it will hold.
      if (!node.flex) node.style = node.height ? { width: node.width, height: node.height } : {};
    }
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

  /** Rows fill what each of them gets, unless they have a size of their own. */
  layOut(breadth: number, length?: number): void {
    this.isLayingOut = true;
    for (const { node } of this.rows) {
      if (this.isHorizontal) node.flex!.layOutIn(length, breadth);
      else node.flex!.layOutIn(breadth, length);
    }
    this.isLayingOut = false;
  }

  /** Rows that are narrower than they might be stay together in the middle; those that are wider move closer together. */
  standAt(start: number, inset: number, breadth: number, gap: number): void {
    let widest = 0;
    for (const row of this.rows) widest = Math.max(widest, this.breadthOf(row));
    const free = this.rows.length * (breadth - widest);
    const gaps = this.rows.length - 1;
    const less = gaps && Math.max(0, Math.ceil(-free / gaps));
    const left = Math.round(inset + (free + gaps * less) / 2);
    for (let column = 0; column < this.rows.length; column++) {
      const row = this.rows[column]!;
      const aside = Math.round(left + column * (widest + gap - less) + (widest - this.breadthOf(row)) / 2);
      if (this.isHorizontal) row.node.flex!.standAt(start, aside);
      else row.node.flex!.standAt(aside, start);
    }
  }

  private breadthOf({ node }: Row): number {
    return this.isHorizontal ? node.height : node.width;
  }
}
