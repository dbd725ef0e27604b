import { TimeManager } from '../../core/time/time-manager';

/** Timer for an action that can't be repeated at once. */
export class Cooldown {
  private timer = 0;

  get isRunning(): boolean {
    return this.timer > 0;
  }

  begin(seconds: number): void {
    this.end();
    this.timer = TimeManager.doOnce(() => {
      this.timer = 0;
    }, seconds);
  }

  end(): void {
    TimeManager.clearTimer(this.timer);
    this.timer = 0;
  }
}
