/*
 * Lets the player write one of two texts, chosen by a tab, and sends it to the server. The mode
 * number ties the parts together: it is the index of the tab, of the input box and of the draft in
 * Feedback, and it goes out as intValue, so the lists must keep the same order. Edits go straight
 * into Feedback, and a dialog that is made later fills its boxes from there.
 */
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { Tab } from '../../ui/widgets/tab';
import { Feedback, MAX_FEEDBACK_LENGTH, MIN_FEEDBACK_LENGTH } from './feedback';

const feedbackModes = ['Report Bug', 'Suggest Feature'];
const placeholders = ['What happened, and what did you do just before?', 'What would make the game better for you?'];
/**
 * Repeats the value of MIN_FEEDBACK_LENGTH as text, so the two have to change together.
 */
const MIN_LENGTH_NOTE = 'Description must be at least 7 characters';

/** Dialog in which the player reports a bug or suggests a feature. */
export class BugDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly tab = make(Tab, { look: 'inner', tabs: feedbackModes });
  private readonly boxes = placeholders.map((placeholder, mode) =>
    make(Input, {
      name: `text${mode}`,
      placeholder,
      text: Feedback.getInstance().texts[mode],
      maxLength: MAX_FEEDBACK_LENGTH,
      lines: 9,
      style: { alignSelf: 'stretch', height: 320, paddingVertical: 16 },
      onChange: (text) => {
        Feedback.getInstance().texts[mode] = text;
        this.updateSubmitButton();
      },
    }),
  );

  private readonly btnOk = make(Button, {
    name: 'btnOk',
    text: 'Submit',
    rest: 1,
    style: { width: 290 },
    onTap: () => this.submit(),
  });

  view = () => (
    <Popup title="Bug Reports & Suggestions" onClose={this.onClickCloseBtn}>
      {this.tab}
      {this.boxes}
      <Label look="caption" color={textColor.vellum.muted} text={MIN_LENGTH_NOTE} />
      {this.btnOk}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.tab.style = { alignSelf: 'stretch' };
    this.tab.bindSelectHandler((shown) => {
      for (const [mode, box] of this.boxes.entries()) box.visible = mode === shown;
      this.updateSubmitButton();
    });
    // Comes after the handler is bound, because that handler hides the box of the other mode.
    this.tab.selectIndexWithNotify(0);
  }

  /** Whether the text is long enough to be sent. */
  private get isLongEnough(): boolean {
    // Spreading the string counts code points, so an emoji stored as a surrogate pair counts once.
    // '  short ' trims to 5 characters and is refused, as 5 < 7.
    return [...this.boxes[this.tab.selectIndex]!.text.trim()].length >= MIN_FEEDBACK_LENGTH;
  }

  private updateSubmitButton(): void {
    this.btnOk.look = this.isLongEnough ? 'primary' : 'disabled';
  }

  private submit(): void {
    // Mode and box are fixed here, because the player can change the tab before the answer
    // arrives.
    const mode = this.tab.selectIndex;
    const box = this.boxes[mode]!;
    const strValue = box.text.trim();
    if (!this.isLongEnough) {
      box.markInvalid();
      MsgManager.showErrorText(MIN_LENGTH_NOTE);
      return;
    }
    sendRequest(unboundSender, MsgId.C2S_29, { intValue: mode, strValue }, () => {
      // The draft is dropped in the answer, not on sending, so a refused request keeps the text.
      // This doesn't depend on the box, which is touched only while it is valid.
      Feedback.getInstance().texts[mode] = '';
      if (box.isValid) {
        box.text = '';
        this.updateSubmitButton();
      }
      MsgManager.showText('Thank you!');
    });
  }
}
