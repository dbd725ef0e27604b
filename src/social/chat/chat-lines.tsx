import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { TouchListener } from '../../engine/touch/touch';
import { appear } from '../../ui/kit/appear';
import { Column, fillParent, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { DataItemLayout } from '../../ui/widgets/data-item-layout';
import { ChatItem_M, type ChatRowOptions } from './chat-item-m';
import type { ChatLine } from './chat-line';
import { LineLayouts } from './line-layout';

/** Seconds after a touch until the list scrolls to new lines again. */
const SCROLL_PAUSE_SECONDS = 5;
const SCROLL_SECONDS = 0.3;
/** Distance in pixels up to which the end of the list counts as visible. */
const MAX_DISTANCE_FROM_END = 30;

/** Options that are passed as the same object each time, so that rows are rebuilt only when they change. */
const taggedRows: ChatRowOptions = { isTagged: true };
const plainRows: ChatRowOptions = { isTagged: false };

/** List with the lines of a channel. It scrolls to new lines, unless the player reads older ones. */
export class ChatLines extends Column implements TouchListener {
  /** Called when the player touches the list, to close what lies over it. */
  onTouch?: () => void;
  readonly itemsLayout = new DataItemLayout({
    name: 'lines',
    cell: ChatItem_M,
    gap: 4,
    stickToEnd: true,
    unchanging: true,
  });
  private readonly emptyState = make(Column, {
    style: fillParent,
    children: <EmptyState icon="chat" text="Nobody has said anything yet" />,
  });
  private readonly txtNews = make(Label, { look: 'heavy', color: textColor.ink.text });
  private readonly btnNews = (
    <Row
      name="btnNews"
      skin="toast"
      visible={false}
      style={{ position: 'absolute', bottom: 8, height: 60, paddingHorizontal: 26 }}
      onTap={() => this.scrollToEnd(SCROLL_SECONDS)}
    >
      {this.txtNews}
    </Row>
  );
  private readonly sayings = new LineLayouts();
  private newest?: ChatLine;
  private channelDate?: readonly ChatLine[];
  /** Newest line that the player has seen. */
  private lastSeen?: ChatLine;
  private isToBottom = true;
  private cancelReadingTimer?: () => void;

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, flexBasis: 0, alignItems: 'center' };
    this.itemsLayout.scrollView.onScroll = () => this.onScroll();
    this.children = [
      <Column grow={1} style={{ alignSelf: 'stretch' }}>
        {this.itemsLayout}
      </Column>,
      this.emptyState,
      this.btnNews,
    ];
  }

  /** Shows the lines of a channel. If another channel was shown before, the list begins at its end. */
  show(lines: readonly ChatLine[], isTagged = false): void {
    const isOther = lines !== this.channelDate;
    const isOneMore = !isOther && !!this.newest && lines.at(-2) === this.newest;
    this.channelDate = lines;
    this.emptyState.visible = !lines.length;
    this.itemsLayout.bindComData(isTagged ? taggedRows : plainRows);
    this.itemsLayout.bindDatas(this.sayings.layoutsFor(lines));
    if (isOther || this.isToBottom) this.scrollToEnd(isOther ? 0 : SCROLL_SECONDS);
    this.newest = lines.at(-1);
    this.countNewLines();
    const row = isOneMore && this.isToBottom && this.itemsLayout.scrollView.rowAt(lines.length - 1);
    if (row) appear(row.node, 'line');
  }

  onTouchStart(): void {
    this.isToBottom = false;
    this.cancelReadingTimer?.();
    this.onTouch?.();
  }

  onTouchEnd(): void {
    this.cancelReadingTimer?.();
    this.cancelReadingTimer = this.scheduleOnce(() => {
      this.isToBottom = true;
    }, SCROLL_PAUSE_SECONDS);
  }

  onTouchCancel(): void {
    this.onTouchEnd();
  }

  /** Scrolls to new lines again, without waiting. */
  followNewLines(): void {
    this.cancelReadingTimer?.();
    this.isToBottom = true;
  }

  private scrollToEnd(seconds: number): void {
    this.followNewLines();
    this.itemsLayout.scrollView.scrollTo('end', seconds);
  }

  private onScroll(): void {
    // While the list still moves, the player counts as reading.
    if (!this.isToBottom) this.onTouchEnd();
    this.countNewLines();
  }

  private countNewLines(): void {
    const { offset, limit } = this.itemsLayout.scrollView.mainAxis;
    const lines = this.channelDate ?? [];
    if (offset >= limit - MAX_DISTANCE_FROM_END || !lines.includes(this.lastSeen!)) this.lastSeen = lines.at(-1);
    const news = lines.length - 1 - lines.lastIndexOf(this.lastSeen!);
    this.btnNews.visible = news > 0;
    if (news > 0) this.txtNews.text = `${news} new`;
  }
}
