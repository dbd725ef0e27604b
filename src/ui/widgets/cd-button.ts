import type { Node } from '../../engine/node';
import { Button } from '../kit/button';

/** A button that has to rest after a tap, and says for how long. */
export class CdButton extends Button {
  /** Seconds. */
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
    this.show();
  }

  endCd(): void {
    this.stop?.();
    this.left = 0;
    this.show();
  }

  /** What the tap does may end the rest at once. */
  private startCd(): void {
    this.stop?.();
    this.left = this.cdTime;
    this.stop = this.schedule(() => this.count(), 1);
    this.show();
    this.onClickCallback?.();
  }

  private count(): void {
    this.left--;
    if (this.left > 0) this.show();
    else this.endCd();
  }

  private show(): void {
    this.active = this.left <= 0;
    super.text = this.left > 0 ? `${this.caption} (${this.left})` : this.caption;
  }
}
