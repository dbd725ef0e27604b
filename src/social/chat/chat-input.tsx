import { CHAT_CONST } from '../../core/constants/codes';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Emoji } from '../../ui/kit/emoji';
import { Input } from '../../ui/kit/form';
import { Icon } from '../../ui/kit/icon';
import { MsgManager } from '../../ui/messages/msg-manager';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { type PickedEmojiOrItem, PickerPage, picker } from './picked';
import { ChatSending } from './sending';

const TOOL_BUTTON_SIZE = 60;
const toolStyle = { width: TOOL_BUTTON_SIZE, height: TOOL_BUTTON_SIZE } as const;
const sendTextStyle = { look: 'buttonSmall', color: '#FFFEF6', outline: { color: '#0B4B49', width: 5 } } as const;

/** Input row of the chat, with buttons for emojis, items and the player's position. */
export class ChatInput extends Row {
  readonly inputMsg = make(Input, {
    name: 'inputMsg',
    placeholder: 'Say something',
    maxLength: CHAT_CONST.CHAT_MAX_LEN,
    staysOpen: true,
    isFixed: true,
    style: { flexGrow: 1, flexBasis: 0, paddingRight: TOOL_BUTTON_SIZE },
  });
  private readonly sendTimerComp = make(TimerComp, { name: 'sendTimerComp', ...sendTextStyle });
  /** The button has a fixed width, so that nothing moves during the countdown. */
  private readonly btnSend = make(Button, {
    name: 'btnSend',
    look: 'primary',
    size: 'small',
    children: this.sendTimerComp,
    onTap: () => this.runUnlessBlocked(() => this.sending.send()),
  });
  private readonly tools = (
    <Row gap={4}>
      <Row name="btnItem" justify="center" style={toolStyle} onTap={() => this.togglePicker(PickerPage.items)}>
        <Icon icon="bag" size={46} />
      </Row>
      <Row
        name="btnPos"
        justify="center"
        style={toolStyle}
        onTap={() => this.runUnlessBlocked(() => this.sending.writePosition())}
      >
        <Icon icon="place" size={44} />
      </Row>
    </Row>
  );
  /** Whether the buttons for items and the position are hidden. Items can still be chosen in the picker. */
  private isNarrowLayout = false;
  /** Reason why the player can't write here; empty if he can. */
  private blockReason = '';
  /** Sends the text, by the rules that all chat inputs share. */
  readonly sending: ChatSending;

  constructor(node?: Node) {
    super(node);
    const { inputMsg, sendTimerComp } = this;
    const isDialog = () => !this.isNarrowLayout;
    this.sending = new ChatSending({
      field: inputMsg,
      onLock: (ms) => sendTimerComp.startTimer(ms),
      get canClearCache() {
        return isDialog();
      },
    });
    sendTimerComp.init('Send ({0})', 'Send', TimeDisplay.Display_9);
    sendTimerComp.startTimer(0);
    this.gap = 4;
    this.btnSend.style = { width: 122, marginLeft: 8, paddingLeft: 4, paddingRight: 4 };
    // While the player writes, the text gets the space of the buttons.
    inputMsg.onFocus = () => {
      picker.close();
      this.showTools(false);
    };
    inputMsg.onBlur = () => this.showTools(true);
    inputMsg.around = this;
    inputMsg.onSubmit = () => this.sending.send();
    inputMsg.onRefuse = () => MsgManager.showErrorText(this.blockReason);
    this.append([
      this.tools,
      <Box grow={1}>
        {inputMsg}
        <Row
          name="btnEnjoy"
          justify="center"
          style={{ ...toolStyle, position: 'absolute', right: 0 }}
          onTap={() => this.togglePicker(PickerPage.emoji)}
        >
          <Emoji size={40} number={1} />
        </Row>
      </Box>,
      this.btnSend,
    ]);
  }

  /** Sets the layout for the small chat box in dungeons. */
  set isNarrow(isNarrow: boolean) {
    this.isNarrowLayout = isNarrow;
    this.btnSend.style = { width: isNarrow ? 116 : 122 };
    this.showTools(true);
  }

  /** Blocks the input. Players who try to write read the reason. An empty text unblocks the input. */
  set inputBlockReason(refusal: string) {
    this.blockReason = refusal;
    this.inputMsg.active = !refusal;
  }

  /** Adds a picked emoji to the text, or sends a picked item at once. */
  addPicked(picked: PickedEmojiOrItem): void {
    if (this.blockReason) return;
    if (picked.type === 0) this.sending.addEmoji(picked.id);
    else this.sending.sendItem(picked.id, picked.realId);
  }

  private togglePicker(page: number): void {
    this.inputMsg.blur();
    this.runUnlessBlocked(() => picker.toggle(page));
  }

  private runUnlessBlocked(run: () => void): void {
    if (this.blockReason) MsgManager.showErrorText(this.blockReason);
    else run();
  }

  private showTools(isShown: boolean): void {
    this.tools.visible = isShown && !this.isNarrowLayout;
  }
}
