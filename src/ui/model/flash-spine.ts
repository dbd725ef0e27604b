import { Component } from '../../engine/component';

const SECONDS = 0.15;

/** The moments at which a model flashes, since it was hit. */
export class FlashSpine extends Component {
  isLit = false;
  onChange?: () => void;
  private round = 0;
  private cancelEnd?: () => void;

  /** After so many seconds; those that were asked for before come as well. */
  startFlash(delay: number): void {
    const { round } = this;
    this.scheduleOnce(() => round === this.round && this.light(), delay);
  }

  stopFlash(): void {
    this.round++;
    this.turn(false);
  }

  private light(): void {
    this.turn(true);
    this.cancelEnd = this.scheduleOnce(() => this.turn(false), SECONDS);
  }

  private turn(isLit: boolean): void {
    this.cancelEnd?.();
    this.isLit = isLit;
    this.onChange?.();
  }
}
