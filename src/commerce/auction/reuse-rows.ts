import type { Component } from '../../engine/component';

/**
 * Assigns a row to each item, in the order of the items. A row that shows an item already keeps it, so that its
 * movement can be animated. Spare rows are hidden and come last.
 */
export function reuseRows<Row extends Component, Item>(
  rows: readonly Row[],
  items: readonly Item[],
  shows: (row: Row, item: Item) => boolean,
  makeRow: () => Row,
): Row[] {
  const spare = rows.filter((row) => !items.some((item) => shows(row, item)));
  const used = items.map((item) => rows.find((row) => shows(row, item)) ?? spare.shift() ?? makeRow());
  for (const [i, row] of used.entries()) {
    row.node.siblingIndex = i;
    row.visible = true;
  }
  for (const row of spare) row.visible = false;
  return [...used, ...spare];
}
