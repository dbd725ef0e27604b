import { ItemIndex } from '../../core/constants/codes';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { motion } from '../../ui/kit/appear';
import type { Button } from '../../ui/kit/button';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { List } from '../../ui/widgets/list';
import { getPteBagMaxCount, sizeOf } from '../model/containers';
import { getRealItems } from '../model/holdings';
import { ItemStore } from '../model/item-store';
import type { ItemInfo } from '../model/piece';
import { ItemCell } from '../widgets/item-cell';

const { pteEquipBag } = ItemIndex;

const COLUMNS = 6;
/** Seconds in which a cell comes after sorting, and until the next row follows. */
const FADE = 0.08;
const NEXT_ROW = 0.03;

const OPTIONS = {
  btnsType: TipsBtnType.Bag,
  showBetter: true,
  showNotWear: true,
  showLock: true,
  isShowLv: true,
  showSet: true,
  isShowHuanHua: true,
} as const;

/** What lies in one of the two bags. What was just found stands first. */
export class BagGrid extends List<ItemCell, ItemInfo> {
  private bag: number = pteEquipBag;
  /** They stay first until he sorts, or until the page closes. */
  private readonly news = new Set<string>();
  private readonly seen = new Set<number>();
  used = 0;

  constructor() {
    super({
      name: 'bag',
      columns: COLUMNS,
      cell: ItemCell,
      renderCallback: (cell, _index, item) => {
        cell.name = item ? `item_${item.tempId}` : '';
        cell.init(item, item && { ...OPTIONS, showPoint: this.news.has(item.uuid) });
      },
    });
  }

  get room(): number {
    return this.bag === pteEquipBag ? getPteBagMaxCount() : sizeOf(this.bag);
  }

  /** Another bag is seen from its beginning on. */
  show(bag: number): void {
    if (bag !== this.bag) this.scrollTo(0);
    this.bag = bag;
    this.seen.add(bag);
  }

  draw(): void {
    const items = getRealItems(this.bag);
    for (const uuid of ItemStore.getInstance().newsOf(this.bag) ?? []) this.news.add(uuid);
    const isNew = ({ uuid }: ItemInfo) => this.news.has(uuid);
    this.used = items.length;
    this.setData(
      [...items.filter(isNew), ...items.filter((item) => !isNew(item))],
      Math.max(this.room || 0, items.length),
    );
  }

  /** Where pieces are seen now. */
  cellsByUuid(): Map<string, Node> {
    return new Map(this.scrollView.rows.map(([cell, index]) => [this.dataList[index]?.uuid ?? '', cell.node]));
  }

  pieceIn(cell: Node): ItemInfo | undefined {
    const [, index = -1] = this.scrollView.rows.find(([{ node }]) => node === cell) ?? [];
    return this.dataList[index];
  }

  /** The new order comes before the answer. Whoever sorts has seen what was new. */
  sort(button: Button): void {
    this.forgetNews();
    this.seen.add(this.bag);
    ask(button, MsgId.C2S_12, { it: this.bag }, () => {
      this.draw();
      this.comeRowByRow();
    });
  }

  private comeRowByRow(): void {
    if (motion.isReduced) return;
    const { rows } = this.scrollView;
    const first = Math.min(...rows.map(([, index]) => index));
    for (const [{ node }, index] of rows) {
      stopMotions(node);
      node.alpha = 0;
      move(node)
        .delay(Math.floor((index - first) / COLUMNS) * NEXT_ROW)
        .to(FADE, { alpha: 1 })
        .start();
    }
  }

  forgetNews(): void {
    this.news.clear();
    for (const bag of this.seen) ItemStore.getInstance().newsOf(bag)?.clear();
    this.seen.clear();
    RedPointManager.run('checkBagNewItem');
  }
}
