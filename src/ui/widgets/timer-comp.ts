import { StringUtils } from '../../core/string-utils';
import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { patternFor, TimeDisplay } from '../../core/time/time-display';
import { TimeManager } from '../../core/time/time-manager';
import { RichText } from '../kit/rich-text';

/** Formats that consist of seconds only. These aren't filled up to two digits. */
const SECONDS_ONLY = /^SS\D?$/;

/** Text with the remaining time until something happens. */
export class TimerComp extends RichText {
  /** The timer itself, for owners that set its text once it has stopped. */
  readonly lbTime: RichText = this;
  private pattern = '{0}';
  private endText = '';
  private display: string = TimeDisplay.DISPLAY_SPECIAL_1;
  private onEnd?: () => void;
  private endTime = 0;
  private timer = 0;

  /** Sets the texts. "{0}" in the pattern stands for the time, which has the format `display`. */
  init(pattern = '{0}', endText = '', display: string = TimeDisplay.DISPLAY_SPECIAL_1, onEnd?: () => void): void {
    this.pattern = pattern;
    this.endText = endText;
    this.display = display;
    this.onEnd = onEnd;
  }

  /**
   * Starts to count down, replacing a countdown that is running. With 0 milliseconds or less, only the end text is
   * shown.
   */
  startTimer(ms: number): void {
    this.stop();
    this.endTime = SvrTimeUtils.svrCurTime + ms;
    if (ms > 0) this.updateTime();
    else this.text = this.endText;
  }

  /**
   * Counts down to something that happens again and again, such as midnight. `left` returns the milliseconds until the
   * next time.
   */
  startRounds(left: () => number): void {
    this.onEnd = () => this.startTimer(left());
    this.onEnd();
  }

  /** Stops without changing the text or calling `onEnd`. */
  stop(): void {
    TimeManager.clearTimer(this.timer);
  }

  /** Stops, and resets the settings to their defaults. */
  clear(): void {
    this.stop();
    this.init();
  }

  onDestroy(): void {
    this.stop();
  }

  private updateTime = (): void => {
    const left = this.endTime - SvrTimeUtils.svrCurTime;
    if (left <= 0) {
      this.text = this.endText;
      this.onEnd?.();
      return;
    }
    this.text = StringUtils.formatStr(this.pattern, this.formatTime(left));
    // Runs again when another second begins.
    this.timer = TimeManager.doOnce(this.updateTime, (left % 1000 || 1000) / 1000);
  };

  /**
   * Formats the remaining time. A second that has begun counts as a whole one, so that 0 isn't shown before the end.
   */
  private formatTime(left: number): string {
    const ms = Math.ceil(left / 1000) * 1000;
    return DateUtils.formatLeftTime(ms, this.display, !SECONDS_ONLY.test(patternFor(ms, this.display)));
  }
}
