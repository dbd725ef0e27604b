import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { EditBox } from '../../engine/touch/edit-box';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { shake } from '../../ui/kit/animations';
import { Box, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

export interface PasswordQuestion {
  tips: string;
  /** Maximum number of digits. */
  max: number;
  /**
   * Called with the password. The dialog then closes. If the callback returns a promise, the dialog waits for it, and
   * asks again after `false`.
   */
  callback: (password: string, button: Component) => undefined | Promise<boolean>;
}

const TRANSPARENT = '#FFFFFF00';
const FIELD_SIZE = { width: 104, height: 128 } as const;

/** Dialog that asks for a password, with a large field for each digit. */
export class FubenPwdDlg extends BaseDialog<PasswordQuestion> {
  override kind = 'popup' as const;
  private question?: PasswordQuestion;
  private readonly tips = make(Label, { look: 'popup', color: textColor.vellum.muted });
  private readonly digits = make(Row, { gap: 18, justify: 'center' });
  /** Receives the keyboard input. Invisible, as the fields show the digits. */
  private readonly input = make(EditBox, {
    name: 'editPwd',
    digitsOnly: true,
    staysOpen: true,
    color: TRANSPARENT,
    style: { position: 'absolute', left: 0, right: 0, top: 0, height: FIELD_SIZE.height },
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
    // Taps on the dialog don't close the keyboard: the player can go on typing after a wrong password.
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
    // Phones open the keyboard only after a touch, such as the one that has opened this dialog.
    this.input.focus();
  }

  private draw(isWrong = false): void {
    const { text } = this.input;
    this.btnOk.look = text && !isWrong ? 'primary' : 'disabled';
    this.digits.replaceChildren(
      Array.from({ length: this.question?.max ?? 0 }, (_, i) => (
        <Row
          skin={isWrong ? 'inputWrong' : i === text.length ? 'inputFocused' : 'input'}
          justify="center"
          style={FIELD_SIZE}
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
    if (isRight === false) this.showWrongPassword();
    else this.close();
  }

  private showWrongPassword(): void {
    this.draw(true);
    shake(this.digits.node);
    this.input.text = '';
  }
}
