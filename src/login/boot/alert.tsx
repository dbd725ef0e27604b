import { DateUtils } from '../../core/time/date-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { Popup } from '../../ui/kit/frame';
import { PopButtons } from '../../ui/popups/pop-buttons';
import { PopupText } from '../../ui/popups/popup-text';
import { Overlay } from './overlay';

export interface AlertOptions {
  showOk?: boolean;
  showCancel?: boolean;
  /** Text of the confirm button; default: "Confirm". */
  okName?: string;
  /** Text of the cancel button; default: "Cancel". */
  cancelName?: string;
  /** Seconds before the player can confirm. */
  delayTime?: number;
  /** Minimum height of the message box in pixels. */
  height?: number;
}

/** Message box in the scenes before the game. */
export class Alert extends Overlay {
  private readonly text = new PopupText();
  private readonly buttons = new PopButtons();
  protected readonly frame = make(Popup, { title: 'Reminder', children: [this.text, this.buttons] });

  /** Shows a text, which may contain markup. Replaces an open message. */
  show(text: string, onOk?: () => void, onCancel?: () => void, options: AlertOptions = {}): void {
    const { showOk = true, showCancel = false, okName = 'Confirm', cancelName, delayTime = 0, height = 0 } = options;
    const { btnOk, btnCancel } = this.buttons;
    this.text.text = text;
    this.text.align = text.includes('\n') ? 'left' : 'center';
    this.buttons.show({ okStr: okName, cancelStr: cancelName, btnNum: showCancel ? 2 : 1 });
    this.buttons.visible = showOk;
    this.frame.style = { minHeight: height };
    btnOk.onTap = () => this.closeAndRun(onOk);
    btnCancel.onTap = () => this.closeAndRun(onCancel);
    this.buttons.countDown(okName, delayTime, (left) => DateUtils.formatLeftTime(left * 1000, TimeDisplay.Display_9));
    this.open();
  }

  private closeAndRun(run?: () => void): void {
    this.close();
    run?.();
  }
}
