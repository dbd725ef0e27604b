import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { Component } from '../../engine/component';

class Seconds extends Component {
  run = () => {};
  private last = 0;

  override update(): void {
    const second = Math.floor(SvrTimeUtils.svrCurTime / 1000);
    if (second === this.last) return;
    this.last = second;
    this.run();
  }
}

/** With every second that begins, as long as the view is seen: all clocks of a list go together. */
export function eachSecond({ node }: Component, run: () => void): void {
  node.addComponent(Seconds).run = run;
}

export const isAhead = (instant: number): boolean => instant > SvrTimeUtils.svrCurTime;

/** "1d 07h". A second that has begun counts as a whole one. */
export const leftUntil = (instant: number): string =>
  DateUtils.formatLeftTime(Math.ceil((instant - SvrTimeUtils.svrCurTime) / 1000) * 1000, TimeDisplay.DISPLAY_SPECIAL_1);
