import type { ItemInfo } from '../../items/model/piece';
import { ItemCell } from '../../items/widgets/item-cell';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { List } from '../../ui/widgets/list';

const CELL_OPTIONS = { btnsType: TipsBtnType.TuoguanBg, showBetter: true, showNotWear: true, isShowLv: true } as const;

/** Grid with the loot of AFK hunting. A tap on a cell shows the tooltip of the item. */
export class FindsGrid extends List<ItemCell, ItemInfo> {
  constructor(name: string) {
    super({ name, columns: 6, cell: ItemCell, renderCallback: (cell, _index, item) => cell.init(item, CELL_OPTIONS) });
  }
}
