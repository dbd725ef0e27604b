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
  /** "Confirm" without it. */
  okName?: string;
  /** "Cancel" without it. */
  cancelName?: string;
  /** Seconds before the player can confirm. */
  delayTime?: number;
  /** At least so high. */
  height?: number;
}

/** Tells the player something, or asks him, in the scenes before the game. */
export class Alert extends Overlay {
  private readonly text = new PopupText();
  private readonly buttons = new PopButtons();
  protected readonly frame = make(Popup, { title: 'Reminder', children: [this.text, this.buttons] });

  /** In place of one that is shown. The text may hold markup. */
  show(text: string, onOk?: () => void, onCancel?: () => void, options: AlertOptions = {}): void {
    const { showOk = true, showCancel = false, okName = 'Confirm', cancelName, delayTime = 0, height = 0 } = options;
    const { btnOk, btnCancel } = this.buttons;
    this.text.text = text;
    this.text.align = text.includes('\n') ? 'left' : 'center';
    this.buttons.show({ okStr: okName, cancelStr: cancelName, btnNum: showCancel ? 2 : 1 });
    this.buttons.visible = showOk;
    this.frame.style = { minHeight: height };
    btnOk.onTap = () => this.answer(onOk);
    btnCancel.onTap = () => this.answer(onCancel);
    this.buttons.countDown(okName, delayTime, (left) => DateUtils.formatLeftTime(left * 1000, TimeDisplay.Display_9));
    this.open();
  }

  private answer(run?: () => void): void {
    this.close();
    run?.();
  }
}
