/*
 * Shows the newest chat line as a button and limits how often it changes. Chat changes, enabling
 * and the end of a rest all lead to `draw`, which takes the last line of the ALL channel and then
 * rests. Lines that arrive meanwhile aren't queued: the next draw looks only at the newest one.
 */
import { CHANNEL_TAG } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import type { ChatLine } from '../chat/chat-line';
import { ChatManager } from '../chat/chat-manager';
import { onChatChange } from '../chat/on-chat-change';
import { plainTextOf } from './plain-text';
import { speakerMarkup } from './speaker-markup';

/** Minimum seconds for which a line is shown. Of lines that arrive faster, some are skipped. */
const MIN_SHOWN_SECONDS = 0.4;

/** Button with the newest line of all channels in a single row. */
export class NewestChatLine extends MyComponent {
  onTap?: () => void;
  private readonly who = make(RichText, { look: 'plate', ground: 'ink', style: { flexShrink: 0 } });
  private readonly words = make(Label, { color: textColor.ink.text, wrap: true, maxLines: 1 });
  private readonly seal = make(Seal, { name: 'redPoint', right: -4, top: -8 });
  /**
   * Uses `who`, `words` and `seal`, so those fields must be initialized first. `onTap` is read at
   * the moment of the tap, so a subclass or owner can set it later.
   */
  private readonly plate = (
    <Row
      name="btn_chat"
      skin="plate"
      gap={10}
      style={{ flexGrow: 1, paddingLeft: 12, paddingRight: 18 }}
      onTap={() => this.onTap?.()}
    >
      <Icon icon="chat" size={36} />
      {this.who}
      <Row grow={1}>{this.words}</Row>
      {this.seal}
    </Row>
  );
  private shown?: ChatLine;
  private isResting = false;

  constructor(node?: Node) {
    super(node);
    this.style = {};
    this.append(this.plate);
  }

  override onLoad(): void {
    this.on.addEvent(EventType.CHAT_BTN_RED, (isRed) => {
      this.seal.visible = isRed;
    });
    // The event reports later changes only; a whisper that is already unread is picked up here.
    this.seal.visible = ChatManager.getInstance().isPrivateMsg;
    onChatChange(this.node, () => this.draw());
  }

  override onEnable(): void {
    this.draw();
  }

  private draw(): void {
    if (this.isResting || !this.node.isShown) return;
    const line = ChatManager.getInstance().getChannelData(CHANNEL_TAG.ALL)?.at(-1);
    // Without this check, an unchanged line would start another rest, and so a redraw every 0.4
    // seconds.
    if (line && line === this.shown) return;
    this.shown = line;
    this.who.visible = !!line;
    this.who.text = line ? speakerMarkup(line) : '';
    this.words.text = line ? plainTextOf(line) : 'Chat';
    this.isResting = true;
    // With lines at 0, 0.1 and 0.3 seconds, the first shows at once, the third at 0.4, and the
    // second never.
    this.scheduleOnce(() => {
      this.isResting = false;
      this.draw();
    }, MIN_SHOWN_SECONDS);
  }
}
