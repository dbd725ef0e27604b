import { CELL } from '../kit/item-cell';
import { EDGE } from '../kit/scroll';
import { gap } from '../kit/theme';
import { type ItemCell, type ItemRecord, uiServices } from '../services';
import { List } from '../widgets/list';

const COLUMNS = 5;

/** Items on a popup: as high as they need, up to so many rows. */
export class ItemGrid extends List<ItemCell, ItemRecord> {
  constructor(
    renderCallback?: (cell: ItemCell, index: number) => void,
    private readonly mostRows = 4,
    makeRow: () => ItemCell = () => uiServices.createItemCell(),
  ) {
    super({
      name: 'list',
      columns: COLUMNS,
      makeRow,
      renderCallback: (cell, index, item) => {
        cell.init(item, { showBetter: true, isShowLv: true });
        renderCallback?.(cell, index);
      },
    });
    this.style = { alignSelf: 'stretch', flexGrow: 0, flexBasis: 'auto' };
  }

  override setData(items: readonly ItemRecord[]): void {
    const rows = Math.min(Math.ceil(items.length / COLUMNS), this.mostRows);
    this.style = { height: rows * (CELL + gap.cells) - gap.cells + EDGE * 2 };
    super.setData(items);
  }
}
