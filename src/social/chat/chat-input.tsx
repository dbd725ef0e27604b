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
import { type Picked, PickerPage, picker } from './picked';
import { ChatSending } from './sending';

const SIDE = 60;
const tool = { width: SIDE, height: SIDE } as const;
const letters = { look: 'buttonSmall', color: '#FFFEF6', outline: { color: '#0B4B49', width: 5 } } as const;

/** Where the player writes, with all that he can add to his words. */
export class ChatInput extends Row {
  readonly inputMsg = make(Input, {
    name: 'inputMsg',
    placeholder: 'Say something',
    maxLength: CHAT_CONST.CHAT_MAX_LEN,
    staysOpen: true,
    isFixed: true,
    style: { flexGrow: 1, flexBasis: 0, paddingRight: SIDE },
  });
  private readonly sendTimerComp = make(TimerComp, { name: 'sendTimerComp', ...letters });
  /** It counts down in a place of its own width: nothing jumps. */
  private readonly btnSend = make(Button, {
    name: 'btnSend',
    look: 'primary',
    size: 'small',
    children: this.sendTimerComp,
    onTap: () => this.unless(() => this.sending.send()),
  });
  private readonly tools = (
    <Row gap={4}>
      <Row name="btnItem" justify="center" style={tool} onTap={() => this.pick(PickerPage.items)}>
        <Icon icon="bag" size={46} />
      </Row>
      <Row name="btnPos" justify="center" style={tool} onTap={() => this.unless(() => this.sending.putPlace())}>
        <Icon icon="place" size={44} />
      </Row>
    </Row>
  );
  /** Without a place for things and for the map: the sheet behind the face has both. */
  private narrow = false;
  /** Why nobody can write here, if that is so. */
  private refusal = '';
  /** What becomes of the words, by the rules that all surfaces share. */
  readonly sending: ChatSending;

  constructor(node?: Node) {
    super(node);
    const { inputMsg, sendTimerComp } = this;
    const isDialog = () => !this.narrow;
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
    // While he writes, his words have their room.
    inputMsg.onFocus = () => {
      picker.close();
      this.showTools(false);
    };
    inputMsg.onBlur = () => this.showTools(true);
    inputMsg.around = this;
    inputMsg.onSubmit = () => this.sending.send();
    inputMsg.onRefuse = () => MsgManager.showErrorText(this.refusal);
    this.append([
      this.tools,
      <Box grow={1}>
        {inputMsg}
        <Row
          name="btnEnjoy"
          justify="center"
          style={{ ...tool, position: 'absolute', right: 0 }}
          onTap={() => this.pick(PickerPage.emoji)}
        >
          <Emoji size={40} number={1} />
        </Row>
      </Box>,
      this.btnSend,
    ]);
  }

  /** For the small page in a dungeon. */
  set isNarrow(isNarrow: boolean) {
    this.narrow = isNarrow;
    this.btnSend.style = { width: isNarrow ? 116 : 122 };
    this.showTools(true);
  }

  /** Nobody can write here: whoever tries is told this. An empty text lets him again. */
  set closedBecause(refusal: string) {
    this.refusal = refusal;
    this.inputMsg.active = !refusal;
  }

  /** Adds a face to the words, or shows a thing at once. */
  take(picked: Picked): void {
    if (this.refusal) return;
    if (picked.type === 0) this.sending.addEmoji(picked.id);
    else this.sending.sendItem(picked.id, picked.realId);
  }

  private pick(page: number): void {
    this.inputMsg.blur();
    this.unless(() => picker.toggle(page));
  }

  private unless(run: () => void): void {
    if (this.refusal) MsgManager.showErrorText(this.refusal);
    else run();
  }

  private showTools(isShown: boolean): void {
    this.tools.visible = isShown && !this.narrow;
  }
}
