import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import type { ItemOptions } from '../../ui/services';
import { TipsViewType } from '../../ui/tips/tips-const';
import { TipsManager } from '../../ui/tips/tips-manager';
import { List } from '../../ui/widgets/list';
import type { ItemInfo } from '../model/piece';
import { ItemCell } from '../widgets/item-cell';

const CELL_OPTIONS = {
  showBetter: true,
  showNotWear: true,
  showLock: true,
  isShowLv: true,
  isShowHuanHua: true,
  isShowCanUnlockHuan: true,
} as const;
/** Opacity of items that can't be moved. */
const BARRED_ALPHA = 0.45;
const NO_UUIDS: ReadonlySet<string> = new Set();

/** Container whose items are shown in a grid, such as the bag. */
export interface ShownContainer {
  icon: IconName;
  text: string;
  items: () => readonly ItemInfo[];
  /** Number of slots that the player may use. */
  room: () => number;
  /** Number of slots that are shown, if there are more than the player may use. */
  most?: () => number;
  /** Message for a tap on a locked slot. Without it the other slots look only empty. */
  closed?: string;
  /** Uuids of new items. */
  news?: () => ReadonlySet<string>;
  options?: ItemOptions;
  /** Whether the other container never takes the item. Such items are faded. */
  isBarred?: (item: ItemInfo) => boolean;
}

/** One of the two containers between which the player moves items in a dialog. */
export interface TransferContainer extends ShownContainer {
  /** Moves an item to the other container. `ahead`: number of items that are on their way there already. */
  send: (item: ItemInfo, ahead: number, onRefuse: () => void) => void;
}

/** Grid with the items of a container, and a bar that shows how full it is. */
export class BagHalf<Place extends ShownContainer = TransferContainer> extends Column {
  /** Called on a tap on an item. Without it a tap opens the tooltip. */
  onSend?: (item: ItemInfo, cell: ItemCell) => void;
  /** Number of items that fly to this grid. */
  comingCount = 0;
  private readonly bar = make(ProgressBar, { style: { width: 170 } });
  private readonly lblNum = make(Label, { name: 'lblNum', look: 'heavy' });
  private readonly list: List<ItemCell, ItemInfo>;

  constructor(readonly side: Place) {
    super();
    this.name = side.text;
    this.grow = 1;
    this.gap = 8;
    this.list = new List<ItemCell, ItemInfo>({
      columns: 6,
      cell: ItemCell,
      renderCallback: (...row) => this.fillCell(...row),
    });
    this.append([
      <Row gap={12} style={{ height: 50 }}>
        <Icon icon={side.icon} size={44} />
        <Row grow={1}>
          <Label look="heading" text={side.text} />
        </Row>
        <Label look="caption" color={textColor.vellum.muted} text="Space" />
        {this.bar}
        <Row justify="flex-end" style={{ width: 92 }}>
          {this.lblNum}
        </Row>
      </Row>,
      this.list,
    ]);
  }

  get isFull(): boolean {
    return this.side.items().length >= this.side.room();
  }

  /** Cell in which the next item will lie, or the whole list if that cell isn't visible. */
  get nextItemNode(): Node {
    return (this.list.scrollView.rowAt(this.list.dataList.length + this.comingCount) ?? this.list).node;
  }

  /** Redraws the grid without the items in `flying`, which are on their way between the grids. */
  draw(flying: { has: (uuid: string) => boolean } = NO_UUIDS): void {
    const { items, room, most = room } = this.side;
    const [all, free] = [items(), room()];
    this.list.setData(
      all.filter(({ uuid }) => !flying.has(uuid)),
      Math.max(most() || 0, all.length),
    );
    this.lblNum.text = `${all.length}/${free}`;
    this.lblNum.color = this.isFull ? textColor.vellum.bad : textColor.vellum.text;
    this.bar.part = all.length / free;
    this.bar.kind = this.isFull ? 'health' : 'progress';
  }

  /** Lets the number of items blink, to show why an item can't be moved here. */
  blinkCount(): void {
    const { node } = this.lblNum;
    stopMotions(node);
    node.alpha = 1;
    animate(node).to(0.12, { alpha: 0.2 }).to(0.12, { alpha: 1 }).repeat(2).start();
  }

  private fillCell(cell: ItemCell, index: number, item?: ItemInfo): void {
    const { closed, options, news, room, isBarred } = this.side;
    const isClosed = !!closed && !item && index >= room();
    cell.name = item ? `item_${item.tempId}` : isClosed ? 'lock' : '';
    cell.slot = isClosed ? 'lock' : undefined;
    cell.init(item, item && { ...CELL_OPTIONS, ...options, showPoint: news?.().has(item.uuid) });
    cell.node.alpha = item && isBarred?.(item) ? BARRED_ALPHA : 1;
    cell.registerHandler(() => {
      if (isClosed) MsgManager.showText(closed);
      else if (!item) return;
      else if (this.onSend) this.onSend(item, cell);
      else cell.showTip();
    });
    cell.onHold = item && this.onSend && (() => showTip(item, cell));
  }
}

const showTip = (item: ItemInfo, { node: target }: ItemCell): void =>
  TipsManager.showTipsDlg({ viewType: TipsViewType.Item, tipsData: item, target });
