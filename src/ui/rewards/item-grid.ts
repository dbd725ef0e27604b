/*
 * Wraps `List` with five columns of item cells and works out its own height from the number of
 * items each time it gets data.
 */
import { CELL_SIZE } from '../kit/item-cell';
import { SCROLL_PADDING } from '../kit/scroll';
import { gap } from '../kit/theme';
import { type ItemCell, type ItemOptions, type ItemRecord, uiServices } from '../services';
import { List } from '../widgets/list';

const COLUMN_COUNT = 5;
const DEFAULT_OPTIONS: ItemOptions = { showBetter: true, isShowLv: true };

interface GridOptions {
  mostRows?: number;
  makeRow?: () => ItemCell;
  /** Options of the cells. */
  look?: ItemOptions;
}

/** Grid of items in a popup, as high as its content, up to `mostRows` rows. */
export class ItemGrid extends List<ItemCell, ItemRecord> {
  private readonly mostRows: number;

  constructor(
    renderCallback?: (cell: ItemCell, index: number) => void,
    { mostRows = 4, makeRow = () => uiServices.createItemCell(), look = DEFAULT_OPTIONS }: GridOptions = {},
  ) {
    super({
      name: 'list',
      columns: COLUMN_COUNT,
      makeRow,
      // The cell is filled first, so the caller's callback works on a cell that already has its
      // item.
      renderCallback: (cell, index, item) => {
        cell.init(item, look);
        renderCallback?.(cell, index);
      },
    });
    this.mostRows = mostRows;
    this.style = { alignSelf: 'stretch', flexGrow: 0, flexBasis: 'auto' };
  }

  override setData(items: readonly ItemRecord[]): void {
    // Seven items need two rows. With 23 items, five rows would be needed, but the default limit
    // keeps the grid four high and the rest is reached by scrolling.
    const rows = Math.min(Math.ceil(items.length / COLUMN_COUNT), this.mostRows);
    this.style = { height: rows * (CELL_SIZE + gap.cells) - gap.cells + SCROLL_PADDING * 2 };
    super.setData(items);
  }
}
