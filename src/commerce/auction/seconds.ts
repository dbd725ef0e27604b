import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { Component } from '../../engine/component';

/** Component that calls `run` whenever a second of the server's clock begins. */
class SecondTicker extends Component {
  run = () => {};
  private last = 0;

  override update(): void {
    const second = Math.floor(SvrTimeUtils.svrCurTime / 1000);
    if (second === this.last) return;
    this.last = second;
    this.run();
  }
}

/** Calls `run` every second while the component is visible. All countdowns of a list change together. */
export function runEverySecond({ node }: Component, run: () => void): void {
  node.addComponent(SecondTicker).run = run;
}

export const isInFuture = (instant: number): boolean => instant > SvrTimeUtils.svrCurTime;

/** Time left until a server time, such as "1d 07h". A second that has begun counts as a whole one. */
export const timeLeftUntil = (instant: number): string =>
  DateUtils.formatLeftTime(Math.ceil((instant - SvrTimeUtils.svrCurTime) / 1000) * 1000, TimeDisplay.DISPLAY_SPECIAL_1);
