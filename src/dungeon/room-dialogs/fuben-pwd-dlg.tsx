import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { EditBox } from '../../engine/touch/edit-box';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { shake } from '../../ui/kit/gestures';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

export interface PasswordQuestion {
  tips: string;
  /** So many characters. */
  max: number;
  /** The dialog closes, but for a promise that it is the right one: then it asks again after a wrong one. */
  callback: (password: string, button: Component) => undefined | Promise<boolean>;
}

const UNSEEN = '#FFFFFF00';
const FIELD = { width: 104, height: 128 } as const;

/** A few digits, as large as they are important. */
export class FubenPwdDlg extends BaseDialog<PasswordQuestion> {
  override kind = 'popup' as const;
  private question?: PasswordQuestion;
  private readonly tips = make(Label, { look: 'popup', color: textColor.vellum.muted });
  private readonly digits = make(Row, { gap: 18, justify: 'center' });
  /** Takes the keyboard; what is written is seen in the fields. */
  private readonly input = make(EditBox, {
    name: 'editPwd',
    digitsOnly: true,
    staysOpen: true,
    color: UNSEEN,
    style: { position: 'absolute', left: 0, right: 0, top: 0, height: FIELD.height },
    onChange: () => this.draw(),
    onSubmit: () => this.confirm(),
  });
  private readonly btnOk = make(Button, {
    name: 'btnOk',
    text: 'Confirm',
    look: 'primary',
    onTap: () => this.confirm(),
  });
  private readonly sheet = make(Popup, {
    title: 'Password',
    onClose: this.onClickCloseBtn,
    pageStyle: { alignItems: 'stretch', gap: 24 },
    children: [
      <Row gap={12} justify="center">
        <Icon icon="lock" size={46} />
        {this.tips}
      </Row>,
      <Box style={{ justifyContent: 'center' }}>
        {this.digits}
        {this.input}
      </Box>,
      this.btnOk,
    ],
  });

  view = () => this.sheet;

  override onLoad(): void {
    super.onLoad();
    // After a wrong one the player goes on writing.
    this.input.around = this.sheet;
  }

  override refresh(question?: PasswordQuestion): void {
    if (!question) return;
    this.question = question;
    this.tips.text = question.tips;
    this.input.maxLength = question.max;
    this.input.text = '';
    this.draw();
  }

  override show(): void {
    super.show();
    // Phones open the keyboard only for a touch, and one has led here.
    this.input.focus();
  }

  private draw(isWrong = false): void {
    const { text } = this.input;
    this.btnOk.look = text && !isWrong ? 'primary' : 'disabled';
    this.digits.refill(
      Array.from({ length: this.question?.max ?? 0 }, (_, i) => (
        <Row
          skin={isWrong ? 'inputWrong' : i === text.length ? 'inputFocused' : 'input'}
          justify="center"
          style={FIELD}
        >
          <Label look="buttonLarge" text={text[i] ?? ''} />
        </Row>
      )),
    );
  }

  private async confirm(): Promise<void> {
    const { text } = this.input;
    if (this.btnOk.busy) return;
    if (!text) {
      shake(this.digits.node);
      return;
    }
    const isRight = await this.question?.callback(text, this.btnOk);
    if (!this.isValid) return;
    if (isRight === false) this.refuse();
    else this.close();
  }

  private refuse(): void {
    this.draw(true);
    shake(this.digits.node);
    this.input.text = '';
  }
}
