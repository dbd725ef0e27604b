import type { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { drawnBy } from './drawn-by';
import { TimerComp } from './timer-comp';

/** Until something ends. When that is may be told only later, and may change. */
export class EndTimer extends TimerComp {
  /** What tells it. */
  protected readonly news: readonly EventType[] = [];
  private end = 0;
  private readEnd?: () => number;

  onLoad(): void {
    drawnBy(this, () => this.follow(), { on: this.news });
  }

  /** In milliseconds of the server's clock. */
  countTo(readEnd: () => number): void {
    this.readEnd = readEnd;
    this.end = 0;
    this.startTimer(0);
    this.follow();
  }

  private follow(): void {
    const end = this.readEnd?.() ?? 0;
    if (end === this.end) return;
    this.end = end;
    this.startTimer(end - SvrTimeUtils.svrCurTime);
  }
}
