import { StringUtils } from '../../core/string-utils';
import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { patternFor, TimeDisplay } from '../../core/time/time-display';
import { TimeManager } from '../../core/time/time-manager';
import { RichText } from '../kit/rich-text';

/** Seconds that stand alone aren't filled up to two digits. */
const ALONE = /^SS\D?$/;

/** A text with the time that is left until something happens. */
export class TimerComp extends RichText {
  /** For owners that write something else once it has stopped. */
  readonly lbTime: RichText = this;
  private pattern = '{0}';
  private endText = '';
  private display: string = TimeDisplay.DISPLAY_SPECIAL_1;
  private onEnd?: () => void;
  private endTime = 0;
  private timer = 0;

  /** "{0}" in the pattern stands for the time, which is written as `display` says. */
  init(pattern = '{0}', endText = '', display: string = TimeDisplay.DISPLAY_SPECIAL_1, onEnd?: () => void): void {
    this.pattern = pattern;
    this.endText = endText;
    this.display = display;
    this.onEnd = onEnd;
  }

  /** Counts from here on, in place of what it counted before. Without any time left it only shows the end text. */
  startTimer(ms: number): void {
    this.stop();
    this.endTime = SvrTimeUtils.svrCurTime + ms;
    if (ms > 0) this.count();
    else this.text = this.endText;
  }

  /** Counts to what comes again and again, such as midnight: when it has come, to the next time. */
  startRounds(left: () => number): void {
    this.onEnd = () => this.startTimer(left());
    this.onEnd();
  }

  /** The text stays as it is, and nobody is told. */
  stop(): void {
    TimeManager.clearTimer(this.timer);
  }

  /** Forgets what it was set up with, too. */
  clear(): void {
    this.stop();
    this.init();
  }

  onDestroy(): void {
    this.stop();
  }

  private count = (): void => {
    const left = this.endTime - SvrTimeUtils.svrCurTime;
    if (left <= 0) {
      this.text = this.endText;
      this.onEnd?.();
      return;
    }
    this.text = StringUtils.formatStr(this.pattern, this.write(left));
    // The next time when another second begins.
    this.timer = TimeManager.doOnce(this.count, (left % 1000 || 1000) / 1000);
  };

  /** A second that has begun counts as a whole one, so that none is ever left when it isn't over. */
  private write(left: number): string {
    const ms = Math.ceil(left / 1000) * 1000;
    return DateUtils.formatLeftTime(ms, this.display, !ALONE.test(patternFor(ms, this.display)));
  }
}
