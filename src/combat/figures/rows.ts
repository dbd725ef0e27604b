import type { Component } from '../../engine/component';

/** Rows that belong to somebody: each stays his when the order changes, with all that he has unfolded on it. */
export class Rows<Row extends Component, Item> {
  private rows = new Map<string, Row>();

  constructor(
    private readonly list: Component,
    private readonly makeRow: () => Row,
  ) {}

  show(items: readonly Item[], keyOf: (item: Item) => string, fill: (row: Row, item: Item) => void): void {
    const before = this.rows;
    this.rows = new Map(items.map((item) => [keyOf(item), before.get(keyOf(item)) ?? this.makeRow()]));
    for (const [key, row] of before) if (!this.rows.has(key)) row.destroy();
    for (const [key, row] of this.rows) if (!before.has(key)) this.list.children = row;
    for (const [i, row] of [...this.rows.values()].entries()) row.node.siblingIndex = i;
    for (const item of items) fill(this.rows.get(keyOf(item))!, item);
  }

  each(run: (row: Row, key: string) => void): void {
    for (const [key, row] of this.rows) run(row, key);
  }
}
