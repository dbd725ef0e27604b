/*
 * Lays out the two answers of a question and can hold back the confirm button for a while. show()
 * sets texts and visibility, and countDown() then takes over the confirm button's text and state.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { Button } from '../kit/button';
import type { PopOptions } from './pop-manager';

/** Confirm and cancel buttons of a question. */
export class PopButtons extends Row {
  readonly btnCancel = make(Button, { name: 'btnCancel', grow: 1 });
  readonly btnOk = make(Button, { name: 'btnOk', look: 'primary', grow: 1 });

  private endWaiting?: () => void;

  constructor(node?: Node) {
    super(node);
    this.style = { alignSelf: 'stretch', gap: 22 };
    this.append([this.btnCancel, this.btnOk]);
  }

  /**
   * buttonNum wins over btnNum, which only serves as its default. With neither given, the value is
   * undefined and both buttons show.
   */
  show({ okStr = 'Confirm', cancelStr = 'Cancel', btnNum, buttonNum = btnNum }: PopOptions): void {
    this.btnOk.text = okStr;
    this.btnCancel.text = cancelStr;
    this.btnCancel.visible = buttonNum !== 1;
  }

  /** Disables the confirm button for some seconds, and shows how many are left. */
  countDown(text: string, seconds: number, write: (left: number) => string = String): void {
    let left = Math.ceil(seconds);
    const count = () => {
      this.btnOk.active = left <= 0;
      this.btnOk.text = left > 0 ? `${text} (${write(left)})` : text;
      left--;
    };
    // Stops the countdown of an earlier question, which would otherwise keep writing its text on
    // the button.
    this.endWaiting?.();
    count();
    // count() has already run once, so for 3 seconds left is now 2 and 3 more runs follow: "(2)",
    // "(1)", then the plain text with the button enabled.
    if (seconds > 0) this.endWaiting = this.schedule(count, 1, left + 1);
  }
}
