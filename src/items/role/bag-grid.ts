import { ItemIndex } from '../../core/constants/codes';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { motion } from '../../ui/kit/appear';
import type { Button } from '../../ui/kit/button';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { List } from '../../ui/widgets/list';
import { getPteBagMaxCount, slotCountOf } from '../model/containers';
import { ItemStore } from '../model/item-store';
import { getRealItems } from '../model/owned-items';
import type { ItemInfo } from '../model/piece';
import { ItemCell } from '../widgets/item-cell';

const { pteEquipBag } = ItemIndex;

const COLUMN_COUNT = 6;
/** Seconds in which a cell fades in after sorting. */
const FADE_SECONDS = 0.08;
/** Seconds between the starts of two rows. */
const ROW_DELAY_SECONDS = 0.03;

const CELL_OPTIONS = {
  btnsType: TipsBtnType.Bag,
  showBetter: true,
  showNotWear: true,
  showLock: true,
  isShowLv: true,
  showSet: true,
  isShowHuanHua: true,
} as const;

/** Grid with the items of one of the two bags. New items stand first. */
export class BagGrid extends List<ItemCell, ItemInfo> {
  private bag: number = pteEquipBag;
  /** Uuids of the new items. They stay first until the player sorts the bag, or until the page closes. */
  private readonly newItems = new Set<string>();
  /** Bags that the player has looked at since the page was opened. */
  private readonly seenBags = new Set<number>();
  /** Number of occupied slots. */
  usedSlots = 0;

  constructor() {
    super({
      name: 'bag',
      columns: COLUMN_COUNT,
      cell: ItemCell,
      renderCallback: (cell, _index, item) => {
        cell.name = item ? `item_${item.tempId}` : '';
        cell.init(item, item && { ...CELL_OPTIONS, showPoint: this.newItems.has(item.uuid) });
      },
    });
  }

  get slotCount(): number {
    return this.bag === pteEquipBag ? getPteBagMaxCount() : slotCountOf(this.bag);
  }

  /** Shows a bag. If it is another one than before, the grid starts at its beginning. */
  show(bag: number): void {
    if (bag !== this.bag) this.scrollTo(0);
    this.bag = bag;
    this.seenBags.add(bag);
  }

  draw(): void {
    const items = getRealItems(this.bag);
    for (const uuid of ItemStore.getInstance().newItemUuids(this.bag) ?? []) this.newItems.add(uuid);
    const isNew = ({ uuid }: ItemInfo) => this.newItems.has(uuid);
    this.usedSlots = items.length;
    this.setData(
      [...items.filter(isNew), ...items.filter((item) => !isNew(item))],
      Math.max(this.slotCount || 0, items.length),
    );
  }

  /** Visible cells by the uuid of their item. */
  cellsByUuid(): Map<string, Node> {
    return new Map(this.scrollView.rows.map(([cell, index]) => [this.dataList[index]?.uuid ?? '', cell.node]));
  }

  itemInCell(cell: Node): ItemInfo | undefined {
    const [, index = -1] = this.scrollView.rows.find(([{ node }]) => node === cell) ?? [];
    return this.dataList[index];
  }

  /** Sorts the bag. The server sends the new order before it answers. New items count as seen from then on. */
  sortBag(button: Button): void {
    this.clearNewItems();
    this.seenBags.add(this.bag);
    sendRequest(button, MsgId.C2S_12, { it: this.bag }, () => {
      this.draw();
      this.fadeInRows();
    });
  }

  private fadeInRows(): void {
    if (motion.isReduced) return;
    const { rows } = this.scrollView;
    const first = Math.min(...rows.map(([, index]) => index));
    for (const [{ node }, index] of rows) {
      stopMotions(node);
      node.alpha = 0;
      animate(node)
        .delay(Math.floor((index - first) / COLUMN_COUNT) * ROW_DELAY_SECONDS)
        .to(FADE_SECONDS, { alpha: 1 })
        .start();
    }
  }

  clearNewItems(): void {
    this.newItems.clear();
    for (const bag of this.seenBags) ItemStore.getInstance().newItemUuids(bag)?.clear();
    this.seenBags.clear();
    RedPointManager.run('checkBagNewItem');
  }
}
