import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { TouchListener } from '../../engine/touch/touch';
import { appear } from '../../ui/kit/appear';
import { Column, Row, whole } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { DataItemLayout } from '../../ui/widgets/data-item-layout';
import { ChatItem_M, type ChatRows } from './chat-item-m';
import type { ChatLine } from './chat-line';
import { Sayings } from './saying';

/** Seconds after a touch until new lines are followed again. */
const READING = 5;
/** Seconds in which it goes to its end. */
const GLIDE = 0.3;
/** As near as this the end is in view. */
const NEAR = 30;

/** The same for all, so that rows are made anew only when it changes. */
const tagged: ChatRows = { isTagged: true };
const plain: ChatRows = { isTagged: false };

/** What has been said on a channel. New lines are followed, unless somebody reads further up. */
export class ChatLines extends Column implements TouchListener {
  /** Whoever looks at the lines is done with what lies over them. */
  onTouch?: () => void;
  readonly itemsLayout = new DataItemLayout({
    name: 'lines',
    cell: ChatItem_M,
    gap: 4,
    stickToEnd: true,
    unchanging: true,
  });
  private readonly quiet = make(Column, {
    style: whole,
    children: <EmptyState icon="chat" text="Nobody has said anything yet" />,
  });
  private readonly txtNews = make(Label, { look: 'heavy', color: textColor.ink.text });
  private readonly btnNews = (
    <Row
      name="btnNews"
      skin="toast"
      visible={false}
      style={{ position: 'absolute', bottom: 8, height: 60, paddingHorizontal: 26 }}
      onTap={() => this.goToEnd(GLIDE)}
    >
      {this.txtNews}
    </Row>
  );
  private readonly sayings = new Sayings();
  private newest?: ChatLine;
  private channelDate?: readonly ChatLine[];
  /** The newest line that the player has had in view. */
  private lastSeen?: ChatLine;
  private isToBottom = true;
  private endReading?: () => void;

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, flexBasis: 0, alignItems: 'center' };
    this.itemsLayout.scrollView.onScroll = () => this.onScroll();
    this.children = [
      <Column grow={1} style={{ alignSelf: 'stretch' }}>
        {this.itemsLayout}
      </Column>,
      this.quiet,
      this.btnNews,
    ];
  }

  /** Shows a channel as it is now. One that wasn't shown before begins at its end. */
  show(lines: readonly ChatLine[], isTagged = false): void {
    const isOther = lines !== this.channelDate;
    const isOneMore = !isOther && !!this.newest && lines.at(-2) === this.newest;
    this.channelDate = lines;
    this.quiet.visible = !lines.length;
    this.itemsLayout.bindComData(isTagged ? tagged : plain);
    this.itemsLayout.bindDatas(this.sayings.of(lines));
    if (isOther || this.isToBottom) this.goToEnd(isOther ? 0 : GLIDE);
    this.newest = lines.at(-1);
    this.countNews();
    const row = isOneMore && this.isToBottom && this.itemsLayout.scrollView.rowAt(lines.length - 1);
    if (row) appear(row.node, 'line');
  }

  onTouchStart(): void {
    this.isToBottom = false;
    this.endReading?.();
    this.onTouch?.();
  }

  onTouchEnd(): void {
    this.endReading?.();
    this.endReading = this.scheduleOnce(() => {
      this.isToBottom = true;
    }, READING);
  }

  onTouchCancel(): void {
    this.onTouchEnd();
  }

  /** New lines are followed at once. */
  follow(): void {
    this.endReading?.();
    this.isToBottom = true;
  }

  private goToEnd(seconds: number): void {
    this.follow();
    this.itemsLayout.scrollView.scrollTo('end', seconds);
  }

  private onScroll(): void {
    // He reads for as long as the lines move.
    if (!this.isToBottom) this.onTouchEnd();
    this.countNews();
  }

  private countNews(): void {
    const { offset, limit } = this.itemsLayout.scrollView.main;
    const lines = this.channelDate ?? [];
    if (offset >= limit - NEAR || !lines.includes(this.lastSeen!)) this.lastSeen = lines.at(-1);
    const news = lines.length - 1 - lines.lastIndexOf(this.lastSeen!);
    this.btnNews.visible = news > 0;
    if (news > 0) this.txtNews.text = `${news} new`;
  }
}
