import type { Component } from '../../engine/component';

/**
 * Rows of a list, kept by a key: when the order changes, each row stays with its item and keeps its state, such as
 * being unfolded.
 */
export class KeyedRows<Row extends Component, Item> {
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

  forEachRow(run: (row: Row, key: string) => void): void {
    for (const [key, row] of this.rows) run(row, key);
  }
}
