import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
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

const OPTIONS = {
  showBetter: true,
  showNotWear: true,
  showLock: true,
  isShowLv: true,
  isShowHuanHua: true,
  isShowCanUnlockHuan: true,
} as const;
const NOTHING: ReadonlySet<string> = new Set();

/** A place where gear lies. */
export interface Store {
  icon: IconName;
  text: string;
  items: () => readonly ItemInfo[];
  /** Slots that the player may use, and all that are shown. */
  room: () => number;
  most?: () => number;
  /** Why he can't use the others yet. Without it they are only empty. */
  closed?: string;
  /** Pieces that have just come. */
  news?: () => ReadonlySet<string>;
  options?: ItemOptions;
}

/** One of two places between which things move. */
export interface Side extends Store {
  /** The other side never takes it. */
  isBarred?: (item: ItemInfo) => boolean;
  /** Sends a piece to the other side; so many are on their way there already. */
  send: (item: ItemInfo, ahead: number, onRefuse: () => void) => void;
}

/** Its cells, and how full it is. */
export class BagHalf<Place extends Store = Side> extends Column {
  /** What a tap does; without it a piece tells about itself. */
  onSend?: (item: ItemInfo, cell: ItemCell) => void;
  /** Pieces that fly here. */
  coming = 0;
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
      renderCallback: (...row) => this.fill(...row),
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

  /** The cell where the next piece will lie, or the middle of the list when that is out of view. */
  get target(): Node {
    return (this.list.scrollView.rowAt(this.list.dataList.length + this.coming) ?? this.list).node;
  }

  /** Pieces that fly are on neither side. */
  draw(flying: { has: (uuid: string) => boolean } = NOTHING): void {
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

  /** This is why it can't be done. */
  blink(): void {
    const { node } = this.lblNum;
    stopMotions(node);
    node.alpha = 1;
    move(node).to(0.12, { alpha: 0.2 }).to(0.12, { alpha: 1 }).repeat(2).start();
  }

  private fill(cell: ItemCell, index: number, item?: ItemInfo): void {
    const { closed, options, news, room } = this.side;
    const isClosed = !!closed && !item && index >= room();
    cell.name = item ? `item_${item.tempId}` : isClosed ? 'lock' : '';
    cell.slot = isClosed ? 'lock' : undefined;
    cell.init(item, item && { ...OPTIONS, ...options, showPoint: news?.().has(item.uuid) });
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
