import type { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { drawnBy } from './drawn-by';
import { TimerComp } from './timer-comp';

/** Countdown to an end that may become known only later, and may change. */
export class EndTimer extends TimerComp {
  /** Events after which the end may be another. */
  protected readonly news: readonly EventType[] = [];
  private end = 0;
  private readEnd?: () => number;

  onLoad(): void {
    drawnBy(this, () => this.updateEnd(), { on: this.news });
  }

  /** Counts down to the time that `readEnd` returns, in milliseconds of the server's clock. */
  countTo(readEnd: () => number): void {
    this.readEnd = readEnd;
    this.end = 0;
    this.startTimer(0);
    this.updateEnd();
  }

  private updateEnd(): void {
    const end = this.readEnd?.() ?? 0;
    if (end === this.end) return;
    this.end = end;
    this.startTimer(end - SvrTimeUtils.svrCurTime);
  }
}
