import { Component } from '../../engine/component';

const FLASH_SECONDS = 0.15;

/** Times the flashes of a model that was hit. */
export class FlashSpine extends Component {
  isLit = false;
  onChange?: () => void;
  private round = 0;
  private cancelEnd?: () => void;

  /** Flashes after a delay in seconds. Flashes that were requested before still come. */
  startFlash(delay: number): void {
    const { round } = this;
    this.scheduleOnce(() => round === this.round && this.flash(), delay);
  }

  stopFlash(): void {
    this.round++;
    this.setLit(false);
  }

  private flash(): void {
    this.setLit(true);
    this.cancelEnd = this.scheduleOnce(() => this.setLit(false), FLASH_SECONDS);
  }

  private setLit(isLit: boolean): void {
    this.cancelEnd?.();
    this.isLit = isLit;
    this.onChange?.();
  }
}
