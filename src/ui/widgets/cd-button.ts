import type { Node } from '../../engine/node';
import { Button } from '../kit/button';

/** Button with a cooldown after each tap, which shows the remaining seconds. */
export class CdButton extends Button {
  /** Length of the cooldown in seconds. */
  cdTime = 0;
  onClickCallback?: () => void;
  private caption = '';
  private left = 0;
  private stop?: () => void;

  constructor(node?: Node) {
    super(node);
    this.onTap = () => this.startCd();
  }

  override get text(): string {
    return super.text;
  }

  override set text(text: string) {
    this.caption = text;
    this.updateText();
  }

  endCd(): void {
    this.stop?.();
    this.left = 0;
    this.updateText();
  }

  /** Starts the cooldown, and then runs the callback, which may end it at once. */
  private startCd(): void {
    this.stop?.();
    this.left = this.cdTime;
    this.stop = this.schedule(() => this.countDown(), 1);
    this.updateText();
    this.onClickCallback?.();
  }

  private countDown(): void {
    this.left--;
    if (this.left > 0) this.updateText();
    else this.endCd();
  }

  private updateText(): void {
    this.active = this.left <= 0;
    super.text = this.left > 0 ? `${this.caption} (${this.left})` : this.caption;
  }
}
