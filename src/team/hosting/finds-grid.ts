import type { ItemInfo } from '../../items/model/piece';
import { ItemCell } from '../../items/widgets/item-cell';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { List } from '../../ui/widgets/list';

const LOOK = { btnsType: TipsBtnType.TuoguanBg, showBetter: true, showNotWear: true, isShowLv: true } as const;

/** What he has found: a tap on a cell tells about it. */
export class FindsGrid extends List<ItemCell, ItemInfo> {
  constructor(name: string) {
    super({ name, columns: 6, cell: ItemCell, renderCallback: (cell, _index, item) => cell.init(item, LOOK) });
  }
}
