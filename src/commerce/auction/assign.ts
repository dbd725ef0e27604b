import type { Component } from '../../engine/component';

/**
 * A row for each item, in their order: one that shows it already goes on with it, so that what moves can be seen. What
 * is left over is hidden, and stands at the end.
 */
export function assign<Row extends Component, Item>(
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
