import { CELL } from '../kit/item-cell';
import { EDGE } from '../kit/scroll';
import { gap } from '../kit/theme';
import { type ItemCell, type ItemOptions, type ItemRecord, uiServices } from '../services';
import { List } from '../widgets/list';

const COLUMNS = 5;
const LOOK: ItemOptions = { showBetter: true, isShowLv: true };

interface GridOptions {
  mostRows?: number;
  makeRow?: () => ItemCell;
  /** What its cells show. */
  look?: ItemOptions;
}

/** Items on a popup: as high as they need, up to so many rows. */
export class ItemGrid extends List<ItemCell, ItemRecord> {
  private readonly mostRows: number;

  constructor(
    renderCallback?: (cell: ItemCell, index: number) => void,
    { mostRows = 4, makeRow = () => uiServices.createItemCell(), look = LOOK }: GridOptions = {},
  ) {
    super({
      name: 'list',
      columns: COLUMNS,
      makeRow,
      renderCallback: (cell, index, item) => {
        cell.init(item, look);
        renderCallback?.(cell, index);
      },
    });
    this.mostRows = mostRows;
    this.style = { alignSelf: 'stretch', flexGrow: 0, flexBasis: 'auto' };
  }

  override setData(items: readonly ItemRecord[]): void {
    const rows = Math.min(Math.ceil(items.length / COLUMNS), this.mostRows);
    this.style = { height: rows * (CELL + gap.cells) - gap.cells + EDGE * 2 };
    super.setData(items);
  }
}
