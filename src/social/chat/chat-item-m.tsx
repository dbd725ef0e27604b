/*
 * Draws one line of the chat list and is filled again with another line whenever the list reuses
 * the row. `setData` is the entry: it chooses the side, shows the speaker above the first of his
 * consecutive lines, and then fills the bubble with text and a linked item. Because the parts stay
 * from line to line, each step must also undo what the former line left, such as a rank, an item
 * or a tap handler. The menu of the speaker reads its line only at the tap.
 */
import { CHANNEL_TAG } from '../../core/constants/codes';
import { VocationCommonImg } from '../../core/constants/vocations';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { Pressable } from '../../engine/touch/pressable';
import { ItemCell } from '../../items/widgets/item-cell';
import { Row } from '../../ui/kit/box';
import { Head } from '../../ui/kit/head';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { chipName } from '../../ui/kit/word-chip';
import { personOf } from '../../ui/model/person-of';
import { uiServices } from '../../ui/services';
import { DataItemComponent } from '../../ui/widgets/data-item-layout';
import { worldServices } from '../../world/services';
import type { ChatLine } from './chat-line';
import { ChatText } from './chat-text';
import { itemMarkup } from './item-markup';
import type { LineLayout } from './line-layout';
import { linkedItem } from './linked-item';
import { isWrittenBySelf, parseChatData } from './markup';
import { nameMarkup } from './text-markup';

const PORTRAIT_SIZE = 64;
/** Padding of a row in pixels: on the side of the portrait, and on the other side. */
const PORTRAIT_PADDING = PORTRAIT_SIZE + 14;
const OPPOSITE_PADDING = 24;
/** Width in pixels of the scroll bar, which runs along the portraits on the right. */
const SCROLL_BAR_WIDTH = 6;
/** Pixels above the first line of another speaker. */
const SPEAKER_GAP = 8;
const CELL_SIZE = 72;
const TAG_HEIGHT = 25;

/**
 * The side of the portrait gets 64 + 14 = 78 pixels. For own lines this is the right side, where
 * the scroll bar adds 6, which makes 84.
 */
const sideStyles = {
  other: { alignItems: 'flex-start', paddingLeft: PORTRAIT_PADDING, paddingRight: OPPOSITE_PADDING },
  self: { alignItems: 'flex-end', paddingLeft: OPPOSITE_PADDING, paddingRight: PORTRAIT_PADDING + SCROLL_BAR_WIDTH },
  news: { alignItems: 'center', paddingLeft: OPPOSITE_PADDING, paddingRight: OPPOSITE_PADDING },
} as const;

const bubbleSkins = { other: 'speech', self: 'speechOwn', news: 'chip' } as const;
const speechPadding = { paddingHorizontal: 14, paddingTop: 7, paddingBottom: 9 };
const newsPadding = { paddingHorizontal: 14, paddingTop: 8, paddingBottom: 8 };

/** Options that all rows of a list share. */
export interface ChatRowOptions {
  /** Whether lines show their channel, as the list holds several channels. */
  isTagged: boolean;
}

/**
 * Row with a chat line. It has few parts, all created at once: while the list scrolls, rows are reused every few
 * frames.
 */
export class ChatItem_M extends DataItemComponent<LineLayout, ChatRowOptions> {
  /**
   * Side for which the row is styled now. It is undefined until the first line, so that `setSide`
   * styles a new row in any case.
   */
  private side?: keyof typeof sideStyles;
  private readonly above = make(Label, { look: 'chip', color: textColor.vellum.muted });
  private readonly head = make(Head, { name: 'head', size: PORTRAIT_SIZE, style: { position: 'absolute', top: 0 } });
  private readonly speakerLabel = make(RichText, { look: 'chip' });
  /** Battleground rank of the speaker, created when a speaker first has one. */
  private rank?: Image;
  /**
   * The portrait is positioned absolutely, so it takes no width here and hangs into the padding of
   * the row. Hiding the caption hides the portrait too.
   */
  private readonly caption = make(Row, { gap: 6, children: [this.head, this.speakerLabel] });
  /**
   * Doesn't shrink, so that a long text wraps instead of squeezing the item.
   */
  private readonly cell = make(ItemCell, { name: 'item', size: CELL_SIZE, style: { flexShrink: 0 } });
  private readonly content = make(ChatText, { name: 'content', mostLinks: 2 });
  private readonly bubble = make(Row, {
    gap: 14,
    style: { maxWidth: '100%' },
    children: [this.cell, this.content],
  });

  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'column', gap: 5 };
    this.above.style = { alignSelf: 'center', marginTop: 14 };
    this.head.node.addComponent(Pressable).onTap = () => this.openMenu();
  }

  view = () => [this.above, this.caption, this.bubble];

  override setData({ line, isMore, above }: LineLayout, shared = this.shared): void {
    const isOwnLine = isWrittenBySelf(line);
    // A line without a sender is news: it stands in the middle, without portrait or name.
    const speaks = !!line.senderId;
    this.setSide(speaks ? (isOwnLine ? 'self' : 'other') : 'news');
    this.above.visible = !!above;
    this.above.text = above;
    // Later lines of the same speaker carry `isMore` and leave out portrait, name and gap.
    const isFirst = speaks && !isMore;
    // The gap is also set to 0 where it isn't needed, as the row may have begun a speaker before.
    this.style = { paddingTop: isFirst ? SPEAKER_GAP : 0 };
    this.caption.visible = isFirst;
    if (isFirst) this.showSpeaker(line, shared?.isTagged ?? false);
    this.showText(line);
  }

  /** Sets the side on which the bubble stands, with its colours. */
  private setSide(side: keyof typeof sideStyles): void {
    // Reused rows often keep their side, and then the styles needn't be set again.
    if (side === this.side) return;
    this.side = side;
    this.style = sideStyles[side];
    // The portrait starts 78 pixels outside the caption and is 64 wide, which leaves 14 pixels to
    // the bubble. On the right, the 6 pixels for the scroll bar stay free beyond it. The opposite
    // edge is cleared with `undefined`, or a row that changes sides would keep both.
    this.head.style =
      side === 'self' ? { left: undefined, right: -PORTRAIT_PADDING } : { left: -PORTRAIT_PADDING, right: undefined };
    this.bubble.skin = bubbleSkins[side];
    this.bubble.style = side === 'news' ? newsPadding : speechPadding;
    this.content.look = side === 'news' ? 'small' : 'body';
    this.content.linkColor = side === 'self' ? textColor.ink.link : undefined;
    this.content.ground = side === 'self' ? 'ink' : 'vellum';
  }

  private showSpeaker(line: ChatLine, isTagged: boolean): void {
    const { type, senderVoc, senderLv, senderName, senderTouxiang, senderRace, senderJunXian } = line;
    this.head.name = `head ${GameUtils.getRealName(senderName)}`;
    const speaker = { name: senderName, lv: senderLv, vocation: senderVoc };
    this.head.show(personOf({ ...speaker, touxiangId: senderTouxiang, race: senderRace }));
    // A line sent to all channels gets the chip of the world channel, and a line without a type
    // the chip of tag 0. The space at the end separates the chip from what follows.
    const tag = isTagged
      ? `<img src='${chipName(type === CHANNEL_TAG.ALL ? CHANNEL_TAG.WORLD : (type ?? 0))}' height=${TAG_HEIGHT}/> `
      : '';
    // Without a picture for the vocation, the name follows the channel chip directly.
    const vocation = VocationCommonImg[senderVoc];
    this.speakerLabel.text =
      `${tag}${vocation ? `<img src='${vocation}' height=${TAG_HEIGHT}/> ` : ''}${nameMarkup(senderName)} ` +
      `<color=${textColor.vellum.muted}>lv.${senderLv}</color>`;
    this.showRank(worldServices.rankPicture(senderJunXian, senderRace));
  }

  private showRank(picture: string): void {
    // A row that never had a rank needs no picture. One that has it goes on, so that the rank of
    // the former speaker is hidden.
    if (!picture && !this.rank) return;
    this.rank ??= make(Image, { fit: 'contain', style: { width: TAG_HEIGHT, height: TAG_HEIGHT } });
    if (!this.rank.node.parentNode) this.caption.children = this.rank;
    this.rank.visible = !!picture;
    // Without a rank, the old source stays on the hidden picture until the next speaker with a
    // rank replaces it.
    if (picture) this.rank.src = DownLoadManager.getRemoteUrl(picture);
  }

  private showText(line: ChatLine): void {
    const item = linkedItem(line);
    const words = parseChatData(line);
    this.content.isOfServer = !line.senderId;
    // The item stands on a line of its own below the words. If the words are only blanks, `filter`
    // drops them, so that no empty line comes before the item.
    this.content.text = item ? [words.trim(), itemMarkup(item)].filter(Boolean).join('<br/>') : words;
    this.cell.visible = !!item;
    if (item) this.cell.init(item, { showCount: false });
    // Without an item, this removes the handler of the line that the row showed before.
    this.bubble.onTap = item && this.cell.showTip;
  }

  private openMenu(): void {
    const line = this.dataSource?.line;
    // The portrait is hidden for news, but own lines show it too; a tap on the player's own
    // portrait opens nothing.
    if (!line?.senderId || isWrittenBySelf(line)) return;
    const { senderId: id, senderName: name, senderSvr: serverId, senderLv: lv, senderVoc: vocation } = line;
    const face = { race: line.senderRace, touxiangId: line.senderTouxiang };
    uiServices.openPlayerMenu({ id, name, serverId, lv, vocation, ...face }, { target: this.head.node });
  }
}
