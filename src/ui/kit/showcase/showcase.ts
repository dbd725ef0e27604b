import type { Component } from '../../../engine/component';
import { List } from '../../widgets/list';
import { SCROLL_PADDING } from '../scroll';
import { gap } from '../theme';
import type { Exhibit } from './exhibit';
import { Exhibition } from './exhibition';
import { ShelfCell, type ShelfContent } from './shelf-cell';

const CELL_SIZE = 102;

type CellClass = new () => Component & { dataSource?: ShelfContent; selected?: boolean };

interface ShelfSettings {
  cell?: CellClass;
  columns?: number;
  /** Number of rows that are in view, if the cells are squares. */
  rows?: number;
}

/** Collection to look at and choose from: the chosen thing stands on the stage, all things stand on the shelf below. */
export class Showcase extends Exhibition {
  private readonly shelf: List<InstanceType<CellClass>, Exhibit>;
  private readonly cellCount: number;

  constructor({ cell = ShelfCell, columns = 6, rows = 2 }: ShelfSettings = {}) {
    super();
    this.cellCount = columns * rows;
    this.shelf = new List({
      name: 'shelf',
      columns,
      cell,
      selectedMode: 'one',
      style: { flexGrow: 0, flexBasis: rows * (CELL_SIZE + gap.cells) - gap.cells + SCROLL_PADDING * 2, flexShrink: 0 },
      selectedCallBack: (_cell, index, before) => this.showChosen(index, before),
    });
  }

  /** Shows a list of things. By default, the chosen one stays chosen. */
  setData(exhibits: readonly Exhibit[], chosen = Math.max(0, this.shelf.selectedId)): void {
    this.shelf.setData(exhibits, Math.max(exhibits.length, this.cellCount));
    this.shelf.selectedId = chosen;
  }

  protected override makeListToChooseFrom() {
    return this.shelf;
  }

  /** Shows the chosen thing. An empty cell can't be chosen. */
  private showChosen(index: number, before: number): void {
    const exhibit = this.shelf.dataList[index];
    if (exhibit) this.show(exhibit);
    else if (this.shelf.dataList[before]) this.shelf.selectedId = before;
  }
}
