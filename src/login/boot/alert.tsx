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
  private endWaiting?: () => void;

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
    this.countDown(okName, delayTime);
    this.open();
  }

  private answer(run?: () => void): void {
    this.endWaiting?.();
    this.close();
    run?.();
  }

  private countDown(name: string, seconds: number): void {
    const { btnOk } = this.buttons;
    let left = seconds;
    const write = () => {
      btnOk.active = left <= 0;
      btnOk.text = left > 0 ? `${name} (${DateUtils.formatLeftTime(left * 1000, TimeDisplay.Display_9)})` : name;
      left--;
    };
    this.endWaiting?.();
    write();
    if (seconds > 0) this.endWaiting = this.schedule(write, 1, seconds);
  }
}
